#pragma once
#include <memory>
#include <string>

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/core/LazySprite.h"
#include "game/events/EventType.h"

namespace game {

class LassoData;

// A seasonal event.
class SpecialEventBase : public Component {
  COMPONENT(SpecialEventBase, Component)
 public:
  Ref<SceneObject> menuUI;  // its window in the zoo
  // ---- its tokens, and the decorations that they buy
  int TokenCount() const;
  bool SpendTokens(int count);  // false, and nothing is taken, when there are too few; saves
  LazySprite tokensCollectedIcon;
  void AddDecorationReward(class DecorationData* decoration);  // sells it
  virtual bool IsShowDecotationItem(const DecorationData&) const { return true; }

  EventType eventType = EventType::None;
  Ref<SceneObject> flagReplacement;  // stands in for the flags beside the course

  void EarnTokens(int count);
  void AddLassoReward(const std::shared_ptr<LassoData>& lasso);  // sells it for tokens
  void ShowExchangeItem(const std::string& page, const std::string& item);
  virtual int endDateTimeSecond() const { return 0; }  // of the player's clock; 0: without an end
  virtual bool IsEventUnlocked() const;                // for this player
};

}  // namespace game
