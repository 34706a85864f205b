// Which animal comes next, and where in the path.
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/animals/Animal.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/LevelSpawner.h"
#include "game/events/SpecialEventBaseWithZoneDef.h"
#include "game/events/SpecialEventManager.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/screens/TutorialController.h"
#include "game/zoo/ZooManager.h"

namespace game {

static constexpr float kSlow = 10;       // metres a second; the herd then comes from behind
static constexpr float kNear = 20;       // metres within the place where it is given up
static constexpr float kFirst = 40;      // metres of the run that are kept for a common animal
static constexpr float kFirstHalf = 10;  // metres from the middle: so wide is the first herd's way

void AnimalSpawner::InitialSpawnWave() {
  const auto length = static_cast<int>(animalSpawnPosition - animalDespawnPosition);
  for (int z = 0; z < length; z += Random::Range(14, 38)) SpawnHerdAnimal(z, true);
}

void AnimalSpawner::SpawnHerdAnimal(int zModifier, bool initialSpawnWave) {
  const auto course = LevelSpawner::Instance();
  if (!course->currentWorld) return Log::Error("LevelSpawner::currentWorld is null");
  const auto player = Player::Instance();
  const float z = player->transform()->position().z;
  const float behind = z + animalDespawnPosition + kNear;
  if (initialSpawnWave) {
    pathState.isValid = true;
    pathState.zPos = behind + static_cast<float>(zModifier);
    pathState.leftWallX = -kFirstHalf;
    pathState.rightWallX = kFirstHalf;
    pathState.width = 2 * kFirstHalf;
  } else {
    pathState =
        course->GetPathStateAt(player->averageSpeed >= kSlow ? z + animalSpawnPosition : behind);
  }
  if (!pathState.isValid) return Log::Warning("Invalid path state, no herd spawned");
  if (GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event)
    return SpawnSpecialEventAnimal(initialSpawnWave);
  const eTutorialState tutorial = TutorialController::Instance()->activeState;
  if (tutorial == eTutorialState::Savannah) return SpawnTutorialAnimal();
  if (tutorial == eTutorialState::Inactive) SpawnDefaultAnimal(initialSpawnWave);
}

Vec3 AnimalSpawner::PlaceInPath(const PathState& path) {
  constexpr float kWall = 2;  // metres
  return {Random::Range(path.leftWallX + kWall, path.rightWallX - kWall), 0, path.zPos};
}

// The run's first animals come in an order that gives a new player what he still lacks.
bool AnimalSpawner::SpawnFirstAnimal(Vec3 position) {
  const auto course = LevelSpawner::Instance();
  const WorldMeta* world = course->LoadedWorldMeta();
  if (!world || world->area != Area::Savannah || GM::FightsBoss()) return false;
  if (Player::Instance()->transform()->position().z < kFirst) {
    firstAnimal = true;
    return false;
  }
  if (!firstAnimal) return false;
  firstAnimal = false;
  const auto zoo = ZooManager::Instance();
  if (zoo->GetGenusAnimalCount(GenusName::elephant, false, true) <= 0) {
    SpawnAnimal(GenusName::elephant, position, -1, false, 0, false);
    return true;
  }
  const ShipLevelUpgrade* level = course->currentWorldShipLevel();
  const bool runs = npsManager::IsActive()
                        ? npsManager::Instance()->IsAnimalUnlocked(GenusName::ostrich)
                        : level && level->IsAnimalIncluded(GenusName::ostrich);
  if (!runs || zoo->GetGenusAnimalCount(GenusName::ostrich, false, true) > 0 ||
      Random::Range(0, 2) != 1)
    return false;
  SpawnAnimal(GenusName::ostrich, position, -1, false, 0, false);
  return true;
}

// The first zone for the first herd, then the rider's; null, and said, when it has no herd.
static const ZoneDef* HerdZone(const std::vector<std::shared_ptr<ZoneDef>>& zones, bool isFirst) {
  const int at = isFirst ? 0 : Player::Instance()->currentZone;
  if (zones.empty()) {
    Log::Error("Current world has no active zones");
  } else if (at < 0 || at >= static_cast<int>(zones.size())) {
    Log::Error(
        "Current Zone Idx is out of range of active zones. Current Zone Idx: {0}. Active Zone "
        "Count: {1}.",
        at, zones.size());
  } else if (const auto& zone = zones[static_cast<size_t>(at)]; !zone) {
    Log::Error("Selected zone def is null");
  } else if (!zone->herdAnimals.empty()) {
    return zone.get();
  } else if (GM::Instance()->activeWorldState() != ActiveWorldState::Special_Boss) {
    Log::Error("No herd animals for zone def {0}", at);
  }
  return nullptr;
}

void AnimalSpawner::SpawnDefaultAnimal(bool initialSpawnWave) {
  const Vec3 position = PlaceInPath(pathState);
  if (SpawnFirstAnimal(position)) return;
  const auto course = LevelSpawner::Instance();
  const ZoneDef* zone = HerdZone(course->currentWorld->activeZones, initialSpawnWave);
  if (!zone) return;
  if (initialSpawnWave) course->CalculateHerdChanceCount(true);
  SpawnFromHerd(*zone, position, false);
}

void AnimalSpawner::SpawnSpecialEventAnimal(bool initialSpawnWave) {
  const auto* event =
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEventBaseWithZoneDef>();
  if (!initialSpawnWave && GM::Instance()->isOnTheWay()) return;  // the event's run is being left
  if (!event || !event->isActive) return Log::Error("No active special event");
  const Vec3 position = PlaceInPath(pathState);
  const ZoneDef* zone = HerdZone(event->zoneDefs, initialSpawnWave);
  if (!zone) return;
  LevelSpawner::Instance()->CalculateHerdChanceCountSpecialEvent(initialSpawnWave);
  SpawnFromHerd(*zone, position, true);
}

void AnimalSpawner::SpawnFromHerd(const ZoneDef& zone, Vec3 position, bool allKinds) {
  const ShipLevelUpgrade* level = LevelSpawner::Instance()->currentWorldShipLevel();
  const auto animals = AnimalManager::Instance();
  float dice = Random::Range(0.0f, currentHerdChanceCount);
  bool any = false;
  GenusName chosen = GenusName::none;
  for (const AnimalSpawn& entry : zone.herdAnimals) {
    const GenusName genus = entry.genusName;
    if (!allKinds && !(npsManager::IsActive() ? npsManager::Instance()->IsAnimalUnlocked(genus)
                                              : level && level->IsAnimalIncluded(genus)))
      continue;
    any = true;
    AnimalMeta* kind = animals->GetAnimalMeta(genus);
    if (!kind) continue;
    chosen = genus;
    dice -= entry.spawnChanceMultiplier *
            (1 + kind->animalUpgrades.GetUpgrade(UpgradeKeys::spawnChance).Value());
    if (dice <= 0) break;
  }
  if (!any) return Log::Error("No possible animals to spawn");
  if (chosen != GenusName::none) SpawnAnimal(chosen, position, -1, false, 0, false);
}

void AnimalSpawner::SpawnTutorialAnimal() {
  if (Random::Range(0, 3) == 1) return;
  const Vec3 position = PlaceInPath(pathState);
  if (Player::Instance()->transform()->position().z < kFirst) {
    firstAnimal = true;
    SpawnAnimal(GenusName::buffalo, position, 0, false, 0, false);
  } else if (firstAnimal) {
    firstAnimal = false;
    SpawnAnimal(GenusName::zebra, position, -1, false, 0, false);
  } else if (!specialTutorialHerd.empty()) {
    SpawnAnimal(Random::Pick(specialTutorialHerd), position, 0, false, 0, false);
  }
}

}  // namespace game
