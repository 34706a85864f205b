#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class GiftModel;
class OfferPackInfo;

// In place of the price while the airship is too low for a pack. It says from when on it is sold.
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
