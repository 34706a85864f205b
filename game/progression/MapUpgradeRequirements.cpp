#include "game/progression/MapUpgradeRequirements.h"

#include <utility>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/core/ColorPalette.h"
#include "game/core/FormatText.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(MapUpgradeRequirements, ticks, requirements, price, onlyOpen)

void MapUpgradeRequirements::RefreshRequirements() {
  if (!npsManager::IsActive()) return RefreshRequirementsInternal();
  npsRefreshMissionRequirements();
  npsRefreshEnclosureUpgradeRequirements();
  ShowRows(2, npsManager::Instance()->GetUnlockCost());
}

void MapUpgradeRequirements::OnUpdate() {
  const int64_t coins = EconomyManager::Instance()->CurrentMoney();
  if (onlyOpen && std::exchange(coins_, coins) != coins) RefreshRequirements();
}

// What a stop before has asked for doesn't stay in the rows that this one leaves empty.
void MapUpgradeRequirements::ShowRows(size_t count, int cost) {
  if (price) price->SetText(Localisation::GroupedNumber(cost));
  bool isAnyOpen = false;
  for (size_t i = 0; i < requirements.size(); ++i) {
    const bool isOpen = i < count && !(i < ticks.size() && ticks[i]->enabled());
    isAnyOpen = isAnyOpen || isOpen;
    requirements[i]->transform()->parent()->object()->SetActive(isOpen || (i < count && !onlyOpen));
  }
  if (!onlyOpen || isAnyOpen || requirements.empty()) return;
  const int64_t missing = cost - EconomyManager::Instance()->CurrentMoney();
  requirements[0]->SetText(
      missing > 0 ? FormatTerm("shipUpgradeReqCoins", {Localisation::GroupedNumber(missing)})
                  : Localisation::Term("barUpgradeShip"));
  requirements[0]->color =
      ColorPalette::Instance()->GetColor(missing > 0 ? "yellowPale" : "greenLight");
  requirements[0]->transform()->parent()->object()->SetActive(true);
}

void MapUpgradeRequirements::RefreshRequirementsInternal() {
  auto* regular = ZooAirshipUpgradeManager::Instance()
                      ->GetActiveUpgradeControllerTyped<ZooAirshipUpgradeControllerRegular>();
  const ShipLevelUpgrade* next = regular ? regular->GetNextUpgrade() : nullptr;
  if (!next) return;
  const size_t count = next->requirements.size();
  for (size_t i = 0; i < count && i < requirements.size(); ++i)
    ShowRow(i, next->requirements[i], regular->CheckUpgradeRequirement(next->requirements[i]));
  ShowRows(count, regular->GetNextUpgradeCost());
}

void MapUpgradeRequirements::ShowRow(size_t row, const UpgradeRequirement& requirement,
                                     bool isMet) {
  requirements[row]->text = requirement.GenerateLocalisedDescription();
  requirements[row]->color =
      ColorPalette::Instance()->GetColor(isMet ? "greenLight" : "yellowPale");
  if (row < ticks.size()) ticks[row]->SetEnabled(isMet);
}

// ---- with the node progression

void MapUpgradeRequirements::npsShowRow(size_t row, const UpgradeRequirement& requirement,
                                        bool isMet) {
  if (row >= ticks.size())
    Log::Error("Tick references missing");
  else if (row >= requirements.size())
    Log::Error("Requirements text references missing");
  else
    ShowRow(row, requirement, isMet);
}
void MapUpgradeRequirements::npsRefreshMissionRequirements() {
  const auto nodes = npsManager::Instance();
  npsShowRow(0,
             {UpgradeRequirementType::MissionsCompleted,
              static_cast<float>(nodes->CloudUnlockRequirementMissionTarget())},
             nodes->CheckRequirementsMissions());
}
void MapUpgradeRequirements::npsRefreshEnclosureUpgradeRequirements() {
  const auto nodes = npsManager::Instance();
  npsShowRow(1,
             {UpgradeRequirementType::TotalUpgradeCount,
              static_cast<float>(nodes->CloudUnlockRequirementEnclosureTarget())},
             nodes->CheckRequirementsEnclosureUpgrades());
}

}  // namespace game
