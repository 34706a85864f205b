#pragma once
#include "game/offers/TimedOffer.h"

namespace game {

// The way from the zoo to the packs for newcomers.
class NewUserGiftButtonHomeUI : public TimedOffer {
  COMPONENT(NewUserGiftButtonHomeUI, TimedOffer)
 public:
  bool IsOn() const override;
  int GetRemainingTime() const override;

 protected:
  void OnStart() override;
  void OnIconClick() override;
};

}  // namespace game
