#pragma once
#include "game/offers/TimedOffer.h"

namespace game {

// The way from the zoo to the sale for new players.
class NewUserButton : public TimedOffer {
  COMPONENT(NewUserButton, TimedOffer)
 public:
  bool IsOn() const override;
  int GetRemainingTime() const override;
  std::string TimeText(int seconds) const override;

 protected:
  void OnIconClick() override;
};

}  // namespace game
