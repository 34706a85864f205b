#include "game/store/EnergyBundle.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/save/Cloud.h"
#include "game/screens/PriceButton.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(EnergyBundle, coinUnscaledCost, energyCount, valueMultiplier, textEnergyCount, textCoinCost)
HANDLERS(EnergyBundle, UIResponse_OnPurchase)

void EnergyBundle::UpdateCost() {
  coinScaledCost = EconomyManager::Instance()->GetNiceScaledZooTourFraction(
                       coinUnscaledCost / static_cast<float>(valueMultiplier)) *
                   valueMultiplier;
  if (textEnergyCount) textEnergyCount->SetText("+" + Localisation::GroupedNumber(energyCount));
  if (textCoinCost) textCoinCost->ShowCoins(coinScaledCost);
}

const char* EnergyBundle::GetSwrveValue() const {
  return energyCount == 250 ? "small" : energyCount == 550 ? "medium" : "large";
}

void EnergyBundle::UIResponse_OnPurchase() {
  const auto wallet = EconomyManager::Instance();
  if (!wallet->CheckIfCanMakePayment(coinScaledCost))
    return UIController::Instance()->ShowNoMoneyPrompt();
  {
    const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
    wallet->MakePayment(coinScaledCost, "energy", std::to_string(energyCount), true);
    EnergyManager::Instance()->EarnEnergy(energyCount, false);
  }
  Report("energyPackBought", energyCount, coinScaledCost, GetSwrveValue());
  UIController::Instance()->HideShop();
}

}  // namespace game
