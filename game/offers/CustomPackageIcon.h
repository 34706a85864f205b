#pragma once
#include "game/offers/TimedOffer.h"

namespace game {

// The way from the zoo to packages whose contents the player chooses.
class CustomPackageIcon : public TimedOffer {
  COMPONENT(CustomPackageIcon, TimedOffer)
 public:
  bool IsOn() const override;

 protected:
  void OnIconClick() override;
  bool MayPush() const override;
};

}  // namespace game
