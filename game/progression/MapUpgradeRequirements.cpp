#include "game/progression/MapUpgradeRequirements.h"

#include "engine/core/Log.h"
#include "game/core/ColorPalette.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(MapUpgradeRequirements, ticks, requirements)

void MapUpgradeRequirements::RefreshRequirements() {
  if (!npsManager::IsActive()) return RefreshRequirementsInternal();
  npsRefreshMissionRequirements();
  npsRefreshEnclosureUpgradeRequirements();
  ShowRows(2);
}

// The others are hidden: they may still say what an earlier stop has asked for.
void MapUpgradeRequirements::ShowRows(size_t count) {
  for (size_t i = 0; i < requirements.size(); ++i)
    requirements[i]->transform()->parent()->object()->SetActive(i < count);
}

void MapUpgradeRequirements::RefreshRequirementsInternal() {
  auto* regular = ZooAirshipUpgradeManager::Instance()
                      ->GetActiveUpgradeControllerTyped<ZooAirshipUpgradeControllerRegular>();
  const ShipLevelUpgrade* next = regular ? regular->GetNextUpgrade() : nullptr;
  if (!next) return;
  const size_t count = next->requirements.size();
  for (size_t i = 0; i < count && i < requirements.size(); ++i)
    ShowRow(i, next->requirements[i], regular->CheckUpgradeRequirement(next->requirements[i]));
  ShowRows(count);
}

void MapUpgradeRequirements::ShowRow(size_t row, const UpgradeRequirement& requirement,
                                     bool isMet) {
  requirements[row]->text = requirement.GenerateLocalisedDescription();
  requirements[row]->color = ColorPalette::Instance()->GetColor(isMet ? "green" : "yellowPale");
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
