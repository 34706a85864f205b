#pragma once
#include "game/offers/TimedOffer.h"

namespace game {

// The way from the zoo to areas at half their price.
class MapDiscountHomeUI : public TimedOffer {
  COMPONENT(MapDiscountHomeUI, TimedOffer)
 public:
  bool IsOn() const override;
  int GetRemainingTime() const override;
  std::string TimeText(int seconds) const override;

 protected:
  std::string Mark() const override;
  void OnIconClick() override;
};

}  // namespace game
