/*
 * Answers a run's questions about the active boss by asking the manager afresh on each call, so
 * nothing is cached here. The mission getters go through Active() and fall back to a neutral value
 * when it gives null. IsOwnBossAnimal needs only the boss's data, not its mission.
 */
#include "game/live_events/SpecialBossMissionController.h"

#include "game/animals/Animal.h"
#include "game/course/LevelSpawner.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMission.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

const BossMission* SpecialBossMissionController::Active() const {
  const SpecialBossDataRef& boss = manager_.localData.GetActivateBossData();
  return boss ? manager_.GetBossMission(*boss) : nullptr;
}

Area SpecialBossMissionController::bossMissionWorld() const {
  const BossMission* mission = Active();
  // Without a boss mission the area already loaded is the answer, so a caller gets a usable area
  // either way.
  return mission ? mission->area : LevelSpawner::Instance()->LoadedArea();
}
int SpecialBossMissionController::bossMissionLevelID() const {
  const BossMission* mission = Active();
  return mission ? mission->levelID : -1;
}
std::string SpecialBossMissionController::GetActiveStartAnimalId() const {
  const BossMission* mission = Active();
  return mission ? mission->startingAnimalId : "";
}
const Mission* SpecialBossMissionController::GetActivateBossMission() const {
  const BossMission* mission = Active();
  // Points into the BossMission, so the caller doesn't own it and must expect null.
  return mission ? &mission->mission : nullptr;
}

bool SpecialBossMissionController::IsOwnBossAnimal(const Animal* animal) const {
  const SpecialBossDataRef& boss = manager_.localData.GetActivateBossData();
  // The null checks come first because the later terms dereference all three pointers.
  return boss && animal && animal->animalVariantMeta &&
         GM::Instance()->activeWorldState() == ActiveWorldState::Special_Boss &&
         animal->animalVariantMeta->id == boss->bossAnimalId && boss->IsOwnAnimal();
}

}  // namespace game
