#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class OfferPackInfo;
struct GiftModel;

// Stands in place of a pack's price below the level at which it is sold. A tap tells that level.
class GiftLockButton : public Component {
  COMPONENT(GiftLockButton, Component)
 public:
  void UpdateLockMessage(const GiftModel& model, bool isLock);
  void UpdateOfferPackLockMessage(const OfferPackInfo& info, bool isLock);
  void OnClickLockButton();

 private:
  std::string _messageString;
};

}  // namespace game
