// What the airship's levels ask for.
#include <algorithm>
#include <cmath>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/core/FormatText.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/LevelSpawner.h"
#include "game/debug/GlobalDebugOptions.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ABTesting.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

namespace {

using Amount = ZooAirshipUpgradeControllerBase::Amount;

int WholePart(float amount) { return static_cast<int>(std::floor(amount + 0.0001f)); }

// The cash cow's owners finish a third less of them.
int MissionsNeeded(float amount, float worldMultiplier, float testMultiplier) {
  const int spared = static_cast<int>(
      amount * static_cast<float>(EconomyManager::Instance()->cashCowPurchasedMultiplier() - 1) /
      3);
  return WholePart((amount - static_cast<float>(spared)) * worldMultiplier * testMultiplier);
}

// The same with the node progression.
std::optional<Amount> NodeAmount(const UpgradeRequirement& requirement) {
  const auto nodes = npsManager::Instance();
  const int needed = WholePart(requirement.availableFloat);
  if (requirement.type == UpgradeRequirementType::MissionsCompleted)
    return Amount{
        nodes->CheckRequirementsMissions() ? needed : LevelSpawner::Instance()->TotalMissionCount(),
        needed};
  if (nodes->CheckRequirementsEnclosureUpgrades()) return Amount{needed, needed};
  const auto zoo = ZooManager::Instance();
  return Amount{ABTesting::Instance()->NPSLegacyProgression()
                    ? zoo->GetTotalUpgradeCount(nodes->LastNodeArea())
                    : zoo->GetTotalUpgradeCount(),
                needed};
}

}  // namespace

std::optional<Amount> ZooAirshipUpgradeControllerBase::GetRequirementAmount(
    const UpgradeRequirement& requirement) {
  const WorldMeta* world = WorldOf(LastUnlockedArea());
  if (!world) {
    Log::Error("World meta missing");
    return {};
  }
  const auto zoo = ZooManager::Instance();
  const float amount = requirement.availableFloat;
  switch (requirement.type) {
    case UpgradeRequirementType::TotalAnimalCount:
      return Amount{zoo->AnimalCountTotal(),
                    WholePart(std::min(amount, amount * world->progressCostMultiplier))};
    case UpgradeRequirementType::TotalUpgradeCount:
      return Amount{zoo->GetTotalUpgradeCount(requirement.zone), WholePart(amount)};
    case UpgradeRequirementType::AnimalHabitatLevel: {
      const auto* variant =
          AnimalManager::Instance()->GetAnimalVariant(requirement.animalVariantId);
      if (variant)
        return Amount{zoo->GetGenusUpgradeLevel(variant->genusName()), WholePart(amount)};
      Log::Error("Animal variant '{}' couldn't be found", requirement.animalVariantId);
      return {};
    }
    case UpgradeRequirementType::MissionsCompleted: {
      MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
      if (!missions || missions->airshipOwnerType != ZooAirshipType::REGULAR) return {};
      return Amount{missions->MissionsSinceWorldUnlock(),
                    MissionsNeeded(amount, world->progressCostMultiplier,
                                   missions->GetABTestMissionRequirementMultiplier())};
    }
  }
  return {};
}

bool ZooAirshipUpgradeControllerBase::CheckUpgradeRequirement(
    const UpgradeRequirement& requirement) {
  if (GlobalDebugOptions::DisableMissions) return true;
  if (npsManager::IsActive() && requirement.type == UpgradeRequirementType::MissionsCompleted)
    return npsManager::Instance()->CheckRequirementsMissions();
  const std::optional<Amount> amount = GetRequirementAmount(requirement);
  return amount && amount->have >= amount->needed;
}
bool ZooAirshipUpgradeControllerBase::CheckUpgradeRequirements(const ShipLevelUpgrade& upgrade) {
  return std::all_of(upgrade.requirements.begin(), upgrade.requirements.end(),
                     [this](const auto& r) { return CheckUpgradeRequirement(r); });
}

// Says what the check compares, so that a number never promises what the map then refuses.
std::string UpgradeRequirement::GenerateLocalisedDescription() const {
  const bool byNodes =
      npsManager::IsActive() && (type == UpgradeRequirementType::MissionsCompleted ||
                                 type == UpgradeRequirementType::TotalUpgradeCount);
  auto* ship =
      byNodes ? nullptr
              : ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (!byNodes && !ship) return "";
  const std::optional<Amount> amount =
      byNodes ? NodeAmount(*this) : ship->GetRequirementAmount(*this);
  if (!amount && type == UpgradeRequirementType::AnimalHabitatLevel) return "";

  const bool isDone =
      byNodes ? amount->have >= amount->needed : ship->CheckUpgradeRequirement(*this);
  const int needed = amount ? amount->needed : WholePart(availableFloat);
  const int remaining = isDone ? 0 : std::max(0, needed - (amount ? amount->have : 0));
  const AnimalVariantMeta* variant =
      animalVariantId.empty() ? nullptr
                              : AnimalManager::Instance()->GetAnimalVariant(animalVariantId);
  const Area named = byNodes && ABTesting::Instance()->NPSLegacyProgression()
                         ? npsManager::Instance()->LastNodeArea()
                         : zone;
  return FormatTerm(
      "shipUpgradeReq" + ToString(type) +
          (isDone           ? "Complete"
           : remaining == 1 ? "Singular"
                            : ""),
      {remaining, variant ? Localisation::Term(ToString(variant->genusName()) + "Name") : "",
       Localisation::Term(named == Area::None ? "Zoo" : "area" + ToString(named)), needed});
}

}  // namespace game
