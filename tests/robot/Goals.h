#pragma once
#include <algorithm>
#include <vector>

#include "game/core/economy/EconomyManager.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/zoo/ZooManager.h"

// What a player's coins can buy in the zoo of the first airship: homes, their levels, and the next
// stop of the map.
namespace goals {

struct Home {
  game::AnimalMeta* kind;
  int price;
  bool isBuilt;
};

inline game::ZooAirshipUpgradeControllerBase* Ship(game::ZooAirshipType type) {
  return game::ZooAirshipUpgradeManager::Instance()->GetUpgradeController(type);
}

// Cheapest first; only kinds that have a place on the ship, and of which the player has an animal.
inline std::vector<Home> Homes() {
  const auto zoo = game::ZooManager::Instance();
  std::vector<Home> list;
  for (game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta()) {
    if (!kind || kind->area() < game::Area::Savannah || game::IsSpaceArea(kind->area()) ||
        !Ship(game::ZooAirshipType::REGULAR)->IsAnimalUnlocked(kind->genusName) ||
        zoo->GetGenusAnimalCount(kind->genusName, false, true) == 0)
      continue;
    const bool isBuilt = kind->enclosureBuilt().Value();
    if (isBuilt && zoo->IsGenusMaxLevel(kind)) continue;
    const int price = isBuilt ? zoo->GetGenusNextUpgradeCost(kind->genusName)
                              : game::EconomyManager::Instance()->ProcessCostReduction(
                                    kind->EnclosureCost(), kind->area());
    list.push_back({kind, price, isBuilt});
  }
  std::stable_sort(list.begin(), list.end(),
                   [](const Home& a, const Home& b) { return a.price < b.price; });
  return list;
}

inline bool IsShipReady(bool withCoins) {
  auto* ship = Ship(game::ZooAirshipType::REGULAR);
  return ship && !ship->IsAtMaxUpgrade() && ship->IsCurrentUpgradeReady(withCoins);
}

inline bool IsAnyInReach() {
  const auto coins = game::EconomyManager::Instance()->CurrentMoney();
  const auto homes = Homes();
  return (!homes.empty() && homes.front().price <= coins) || IsShipReady(true);
}

// Which home the player wants now: new ones first, then what the next stop asks for. Who has all
// for it but the coins saves them. Null: none.
inline game::AnimalMeta* Wish() {
  const auto coins = game::EconomyManager::Instance()->CurrentMoney();
  auto homes = Homes();
  std::erase_if(homes, [&](const Home& home) { return home.price > coins; });
  for (const Home& home : homes)
    if (!home.isBuilt) return home.kind;
  if (homes.empty() || IsShipReady(true)) return nullptr;
  if (IsShipReady(false)) return homes.front().price <= coins / 10 ? homes.front().kind : nullptr;
  auto* ship = Ship(game::ZooAirshipType::REGULAR);
  if (const auto* next = ship->GetNextUpgrade())
    for (const game::UpgradeRequirement& need : next->requirements) {
      if (ship->CheckUpgradeRequirement(need)) continue;
      for (const Home& home : homes) {
        const auto variants = home.kind->GetVariants();
        if ((need.type == game::UpgradeRequirementType::TotalUpgradeCount &&
             home.kind->area() == need.zone) ||
            (need.type == game::UpgradeRequirementType::AnimalHabitatLevel && !variants.empty() &&
             variants.front()->id == need.animalVariantId))
          return home.kind;
      }
    }
  return homes.front().kind;
}

inline game::Area ChosenWorld() {
  return static_cast<game::Area>(game::WorldManager::Instance()->SelectedWorldRegular().Value());
}
// The newest world, but for missions that all are of another one.
inline game::Area WorldToRide() {
  const game::Area newest = Ship(game::ZooAirshipType::REGULAR)->LastUnlockedArea();
  game::Area other = newest;
  const auto* missions =
      game::MissionManager::Instance()->GetMissionController(game::ZooAirshipType::REGULAR);
  for (const auto& progress : missions->trackedMissions) {
    const game::Mission& mission = *progress->missionInstance;
    if (mission.isBossMission() || mission.status != game::MissionStatus::active) continue;
    if (mission.areaReq == newest) return newest;
    other = mission.areaReq;
  }
  return other;
}

}  // namespace goals
