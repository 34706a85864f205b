#pragma once
#include "game/offers/TimedOffer.h"

namespace game {

// The way from the zoo to the gift for players who spend.
class RechargeGiftHomeUI : public TimedOffer {
  COMPONENT(RechargeGiftHomeUI, TimedOffer)
 public:
  bool IsOn() const override;

 protected:
  void Refresh() override;
  std::string Mark() const override;
  void OnIconClick() override;

 private:
  bool wasOn_ = false;
};

}  // namespace game
