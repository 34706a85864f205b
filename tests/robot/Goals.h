#pragma once
#include <algorithm>
#include <string>
#include <vector>

#include "game/core/economy/EconomyManager.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/zoo/ParkManager.h"
#include "game/zoo/ZooManager.h"

// What a player's coins can buy in the zoo: homes, their levels, parks, and the next stop of the
// map or the next node.
namespace goals {

// How a player with a way of his own spends coins: "saves" buys nothing, "stays" only for the
// homes, "builds" them and never betters one, "dearest" buys whatever costs most.
inline std::string way;

struct Home {
  game::AnimalMeta* kind;
  int price;
  bool isBuilt;
};

inline game::ZooAirshipUpgradeControllerBase* Ship(game::ZooAirshipType type) {
  return game::ZooAirshipUpgradeManager::Instance()->GetUpgradeController(type);
}

// Null: airships have levels.
inline game::npsManager* Nodes() {
  return game::npsManager::IsActive() ? game::npsManager::Instance().get() : nullptr;
}
// In space nothing costs coins but with nodes.
inline bool IsForSale(const game::AnimalMeta& kind) {
  if (kind.area() < game::Area::Savannah) return false;
  if (const auto* nodes = Nodes()) return nodes->IsAnimalUnlocked(kind.genusName);
  return !game::IsSpaceArea(kind.area()) &&
         Ship(game::ZooAirshipType::REGULAR)->IsAnimalUnlocked(kind.genusName);
}

// Cheapest first; only kinds that have a place on the ship, and of which the player has an animal.
inline std::vector<Home> Homes() {
  const auto zoo = game::ZooManager::Instance();
  std::vector<Home> list;
  for (game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta()) {
    if (!kind || !IsForSale(*kind) || zoo->GetGenusAnimalCount(kind->genusName, false, true) == 0)
      continue;
    const bool isBuilt = kind->enclosureBuilt().Value();
    if (isBuilt && zoo->IsGenusMaxLevel(kind)) continue;
    list.push_back({kind, zoo->GetHomeCost(kind), isBuilt});
  }
  std::stable_sort(list.begin(), list.end(),
                   [](const Home& a, const Home& b) { return a.price < b.price; });
  return list;
}

inline bool IsShipReady(bool withCoins) {
  if (way == "saves" || way == "stays") return false;
  if (const auto* nodes = Nodes()) return nodes->UnlockRequirementsMet(withCoins);
  auto* ship = Ship(game::ZooAirshipType::REGULAR);
  return ship && !ship->IsAtMaxUpgrade() && ship->IsCurrentUpgradeReady(withCoins);
}

inline bool IsAnyOnOtherShip() {
  const auto coins = game::EconomyManager::Instance()->CurrentMoney();
  const auto homes = Homes();
  return std::any_of(homes.begin(), homes.end(), [&](const Home& home) {
    return home.price <= coins &&
           !game::ZooManager::Instance()->GetEnclosureOfGenus(home.kind->genusName);
  });
}

inline bool IsParkMissing() {
  const auto parks = game::ParkManager::Instance();
  const auto& areas = Ship(game::ZooAirshipType::REGULAR)->areaUnlockOrder;
  return parks->AreParksUnlocked() && std::any_of(areas.begin(), areas.end(), [&](auto area) {
           return area >= game::Area::Savannah && !parks->IsBuilt(area);
         });
}

// The world whose park costs least, if the player can pay that.
inline game::Area Park() {
  const auto parks = game::ParkManager::Instance();
  game::Area cheapest = game::Area::None;
  int least = game::EconomyManager::Instance()->CurrentMoney();
  if (parks->AreParksUnlocked() && way != "saves" && way != "builds")
    for (const game::Area area : Ship(game::ZooAirshipType::REGULAR)->areaUnlockOrder) {
      if (area < game::Area::Savannah || !parks->CanUpgradePark(area)) continue;
      const int price = parks->GetUpgradeParkCost(area);
      if (price > least || (price == least && cheapest != game::Area::None)) continue;
      least = price;
      cheapest = area;
    }
  return cheapest;
}

// What the next stop of the map waits for, as the map says it.
inline std::string NextStop() {
  auto* ship = Nodes() ? nullptr : Ship(game::ZooAirshipType::REGULAR);
  const auto* next = ship && !ship->IsAtMaxUpgrade() ? ship->GetNextUpgrade() : nullptr;
  if (!next) return "";
  std::string all = "; next stop " + std::to_string(next->cost);
  for (const game::UpgradeRequirement& need : next->requirements)
    if (!ship->CheckUpgradeRequirement(need)) all += ", " + need.GenerateLocalisedDescription();
  return all;
}

inline bool IsAnyInReach() {
  const auto coins = game::EconomyManager::Instance()->CurrentMoney();
  const auto homes = Homes();
  return (!homes.empty() && homes.front().price <= coins) || IsShipReady(true) ||
         Park() != game::Area::None;
}

// Which home on this ship the player wants now: new ones first, then what the next stop asks for.
// When only the coins for that stop are missing, or for a world's first park, he saves them. Null:
// none.
inline game::AnimalMeta* Wish() {
  const auto coins = game::EconomyManager::Instance()->CurrentMoney();
  auto homes = Homes();
  std::erase_if(homes, [&](const Home& home) {
    return home.price > coins ||
           !game::ZooManager::Instance()->GetEnclosureOfGenus(home.kind->genusName);
  });
  if (way == "saves" || homes.empty()) return nullptr;
  if (way == "dearest") return homes.back().kind;
  for (const Home& home : homes)
    if (!home.isBuilt) return home.kind;
  if (way == "builds" || IsShipReady(true)) return nullptr;
  if (IsShipReady(false) || IsParkMissing())
    return homes.front().price <= coins / 10 ? homes.front().kind : nullptr;
  // For homes that the next stop asks for: it buys only what is small beside that.
  bool saves = false;
  auto* ship = Ship(game::ZooAirshipType::REGULAR);
  if (const auto* next = Nodes() ? nullptr : ship->GetNextUpgrade())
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
      saves = saves || need.type == game::UpgradeRequirementType::TotalUpgradeCount ||
              need.type == game::UpgradeRequirementType::AnimalHabitatLevel;
    }
  return homes.front().price <= (saves ? coins / 4 : coins) ? homes.front().kind : nullptr;
}

inline game::Area ChosenWorld() {
  return static_cast<game::Area>(game::WorldManager::Instance()->SelectedWorldRegular().Value());
}
// The newest world, but for missions that all are of another one.
inline game::Area WorldToRide() {
  const game::Area newest = Ship(game::ZooAirshipType::REGULAR)->LastUnlockedArea();
  // Every third time it rides for the missions of an older world, if there are any.
  constexpr double kMinutes = 2.5;
  const bool isForOlder = static_cast<int>(engine::Clock::unscaledTime() / 60 / kMinutes) % 3 == 2;
  bool isForNewest = false;
  game::Area other = newest;
  const auto* missions =
      game::MissionManager::Instance()->GetMissionController(game::ZooAirshipType::REGULAR);
  for (const auto& progress : missions->trackedMissions) {
    const game::Mission& mission = *progress->missionInstance;
    if (mission.isBossMission() || mission.status != game::MissionStatus::active) continue;
    if (mission.areaReq == newest)
      isForNewest = true;
    else
      other = mission.areaReq;
  }
  return isForNewest && !isForOlder ? newest : other;
}

}  // namespace goals
