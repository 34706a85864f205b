#pragma once
#include <algorithm>
#include <cstdio>
#include <functional>
#include <initializer_list>

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/MissionProgress.h"
#include "game/progression/npsManager.h"
#include "game/progression/npsUIAreaSelection.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

// What a player with the node progression does in the zoo: opens it, gives homes to animals, makes
// them better, and unlocks the next node as soon as it can.
class NodeClimber {
 public:
  using Press = std::function<bool(std::initializer_list<const char*>)>;

  int goal = 0;  // open nodes; 0: doesn't care

  bool IsDone() const { return goal > 0 && told_ >= goal; }
  // False when there is nothing to do but to ride on.
  bool Act(const Press& press) {
    Tell();
    const bool isOnTheWay =
        static_cast<bool>(game::UIController::Instance()->NpsUIProgressionInstance());
    if (Nodes().UnlockRequirementsMet(true) && !Nodes().IsAtLevelMax())
      return isOnTheWay ? press({"Build"}) : press({"Back", "Close", "Map"});
    // It rides where a mission is.
    if (engine::World::FindFirst<game::npsUIAreaSelection>()) return !IsWhereMissionsAre() && press({"Go"});
    if (press({"Back", "Open"})) return true;
    game::ZooEnclosureSection* home = Wish();
    if (!home) return press({"Close"});
    auto* airship = game::ZooAirshipManager::Instance()->GetAirship();
    if (airship->selectedEnclosure.get() != home) {
      airship->SelectEnclosure(home);
      return true;
    }
    return press({"Build", "Upgrade"});
  }

 private:
  static bool IsWhereMissionsAre() {
    const game::WorldMeta* world = game::WorldManager::Instance()->GetSelectedWorld();
    const auto& missions =
        game::MissionManager::Instance()->GetActiveMissionController()->trackedMissions;
    return !world || missions.empty() ||
           std::any_of(missions.begin(), missions.end(), [&](const auto& mission) {
             return mission->missionInstance && mission->missionInstance->areaReq == world->area;
           });
  }
  static game::npsManager& Nodes() { return *game::npsManager::Instance(); }

  // The cheapest home that is wanted.
  static game::ZooEnclosureSection* Wish() {
    const auto zoo = game::ZooManager::Instance();
    const int coins = game::EconomyManager::Instance()->CurrentMoney();
    game::AnimalMeta* best = nullptr;
    int lowest = coins + 1;
    for (game::AnimalMeta* kind : game::AnimalManager::Instance()->GetAnimalsMeta()) {
      if (!zoo->GetEnclosureOfGenus(kind->genusName) ||
          zoo->GetGenusAnimalCount(kind->genusName, false, true) == 0 || zoo->IsGenusMaxLevel(kind))
        continue;
      const int price = kind->enclosureBuilt().Value()
                            ? zoo->GetGenusNextUpgradeCost(kind->genusName)
                            : kind->EnclosureCost();
      if (price >= lowest) continue;
      lowest = price;
      best = kind;
    }
    return best ? zoo->GetEnclosureOfGenus(best->genusName) : nullptr;
  }

  void Tell() {
    if (told_ == Nodes().UnlockLevel()) return;
    told_ = Nodes().UnlockLevel();
    std::printf("%5.1f min: %d nodes, %d animals, %d coins\n", engine::Clock::unscaledTime() / 60,
                told_, game::ZooManager::Instance()->AnimalCountTotal(),
                static_cast<int>(game::EconomyManager::Instance()->CurrentMoney()));
  }
  int told_ = -1;
};
