#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class PriceButton;

// Energy for coins. What it costs follows what the zoo earns.
class EnergyBundle : public Component {
  COMPONENT(EnergyBundle, Component)
 public:
  void UpdateCost();
  void UIResponse_OnPurchase();
  const char* GetSwrveValue() const;  // its size, for the reports

 protected:
  void OnCreate() override { UpdateCost(); }

 private:
  float coinUnscaledCost = 1;  // cruises that pay it
  int energyCount = 250;
  int valueMultiplier = 1;  // the price is a multiple of it
  int coinScaledCost = 0;
  Ref<Text> textEnergyCount;
  Ref<PriceButton> textCoinCost;
};

}  // namespace game
