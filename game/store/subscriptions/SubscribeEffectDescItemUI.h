#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/store/SubscribePlusType.h"

namespace game {

struct SubscribeAddModel;

// A benefit in words, and what it comes to.
class SubscribeEffectDescItemUI : public Component {
  COMPONENT(SubscribeEffectDescItemUI, Component)
 public:
  void UpdateView(SubscribePlusType type, const SubscribeAddModel& add);

 private:
  Needed<Text> _effectDesc, _effectDescNote;
};

}  // namespace game
