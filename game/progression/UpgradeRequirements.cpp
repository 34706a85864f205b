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
Amount NodeAmount(const UpgradeRequirement& requirement) {
  const auto nodes = npsManager::Instance();
  const int needed = WholePart(requirement.availableFloat);
  if (requirement.type == UpgradeRequirementType::MissionsCompleted)
    return {
        nodes->CheckRequirementsMissions() ? needed : LevelSpawner::Instance()->TotalMissionCount(),
        needed};
  if (nodes->CheckRequirementsEnclosureUpgrades()) return {needed, needed};
  const auto zoo = ZooManager::Instance();
  return {ABTesting::Instance()->NPSLegacyProgression()
              ? zoo->GetTotalUpgradeCount(nodes->LastNodeArea())
              : zoo->GetTotalUpgradeCount(),
          needed};
}

std::string SentenceOf(const UpgradeRequirement& goal, const Amount& amount, bool isDone,
                       Area counted) {
  const int remaining = isDone ? 0 : std::max(0, amount.needed - amount.have);
  const char* form = isDone ? "Complete" : remaining == 1 ? "Singular" : "";
  const AnimalVariantMeta* variant =
      goal.animalVariantId.empty()
          ? nullptr
          : AnimalManager::Instance()->GetAnimalVariant(goal.animalVariantId);
  const std::string sentence = FormatTerm(
      "shipUpgradeReq" + ToString(goal.type) + form,
      {remaining, variant ? Localisation::Term(ToString(variant->genusName()) + "Name") : "",
       Localisation::Term(counted == Area::None ? "Zoo" : "area" + ToString(counted)),
       amount.needed});
  return goal.type == UpgradeRequirementType::MissionsCompleted && !isDone
             ? MissionManager::OfFirstAirship(sentence)
             : sentence;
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
  if (npsManager::IsActive() && (type == UpgradeRequirementType::MissionsCompleted ||
                                 type == UpgradeRequirementType::TotalUpgradeCount)) {
    const Amount amount = NodeAmount(*this);
    return SentenceOf(*this, amount, amount.have >= amount.needed,
                      ABTesting::Instance()->NPSLegacyProgression()
                          ? npsManager::Instance()->LastNodeArea()
                          : zone);
  }
  auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (!ship) return "";
  const std::optional<Amount> amount = ship->GetRequirementAmount(*this);
  if (!amount && type == UpgradeRequirementType::AnimalHabitatLevel) return "";
  return SentenceOf(*this, amount.value_or(Amount{0, WholePart(availableFloat)}),
                    ship->CheckUpgradeRequirement(*this), zone);
}

}  // namespace game
