#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class OfferPackInfo;
struct GiftModel;

// Stands in place of a pack's price until the player's level is high enough, and says so.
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
