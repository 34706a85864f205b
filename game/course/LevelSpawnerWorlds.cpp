// Loading a world for a run, packing it up, and what is known of each.
#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/core/bundles/AssetBundleManager.h"
#include "game/core/bundles/AssetRequest.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/LevelChunk.h"
#include "game/course/LevelSpawner.h"
#include "game/course/SimpleMeshCombine.h"
#include "game/events/SpecialEventBaseWithZoneDef.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMissionLevel.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/SecretAnimalMissions.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/CameraController.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/store/SubscribeManager.h"

namespace game {

static constexpr size_t kLoadedAtOnce = 12;  // templates in a frame
static constexpr int kStart = -70;           // z where the course begins, well behind the rider

// Of all worlds that somebody rides in, the last two stay: many go to and fro between these.
static void DropLeftWorlds(Area coming) {
  static std::vector<Area> known;
  std::erase(known, coming);
  known.push_back(coming);
  if (known.size() <= 2) return;
  const std::string name = ToString(known.front()), left = "Worlds/" + name + "/";
  known.erase(known.begin());
  Templates::Drop(left + name + "World");
  // Its animals may live in the zoo.
  for (const char* part : {"Chunks/", "Walls/", "Things/"}) Templates::Drop(left + part);
  Templates::DropTexts();
}

void LevelSpawner::OnCreate() {
  const auto worlds = WorldManager::Instance();
  if (!worlds) return;
  for (const char* key : {"bestDistance", "missionsInWorld"})
    for (int i = 0; i < worlds->WorldCount(); ++i) {
      const WorldMeta* world = worlds->GetWorldMetaByIdx(i);
      auto& records = key[0] == 'b' ? bestDistances : missionsInWorld;
      records.emplace_back(key + ToString(world ? world->area : Area::None), 0,
                           PersistenceType::Highest);
    }
}

Routine LevelSpawner::LoadWorld(ZooAirshipType airshipType, ActiveWorldState activeWorldState,
                                bool retry) {
  const Ref<WorldMeta> world =
      WorldManager::Instance()->GetWorldToLoad(airshipType, activeWorldState);
  if (!world) co_return;
  firstChunkSpawned = nextChunkIsTransition = stuck_ = false;
  leftIsUp = rightIsUp = true;
  currentZProgress = kStart;
  nextChunk = nullptr;
  if (!retry) {
    co_await LoadCurrentCoroutine(world);
    if (!currentWorld) {
      // A player who has given its download up knows it.
      if (world->HasArrived()) Log::Error("World is null");
      co_return;
    }
    co_await InitialiseWorldZones(activeWorldState);
    if (!currentWorld) co_return;
    InitialiseWorldObjectPools();
  }
  if (!currentWorld || !currentWorld->activeStartingChunk) co_return;
  StartAtEdgesOf(currentWorld->activeStartingChunk.get());
  const CloudInt* best = BestDistance();
  distanceToBeat = best ? best->Value() : 0;

  const auto player = Player::Instance();
  if (!player->powderAdded) player->cannonDist = 0;
  player->powderAdded = false;
  player->currentZone =
      std::min(static_cast<int>(player->cannonDist / static_cast<float>(zoneLength)),
               static_cast<int>(currentWorld->activeZones.size()) - 1);
  ChangeZone(player->currentZone);
  Log::Info("CURRENT ZONE = {}", player->currentZone);

  CalculateHerdChanceCount(false);
  co_await AnimalSpawner::Instance()->LoadWorld(retry);
  if (!currentWorld) co_return;
  if (const ZoneDef* zone = CurrentZoneDef())
    CameraController::Instance()->SwitchBackgroundMaterial(zone->groundMaterial);
  SecretAnimalMissions::Instance()->LoadWorld(world->area);
  currentWorld->OnWorldLoaded(retry);
}

Routine LevelSpawner::LoadCurrentCoroutine(Ref<WorldMeta> worldToLoad) {
  if (!worldToLoad) co_return;
  if (currentWorld) {
    SimpleMeshCombine::Instance()->ClearStaticChunks();
    World::Destroy(currentWorld->object());
  }
  const std::string path = worldToLoad->bundlePrefabPath();
  const Ref<AssetBundleMeta> bundle = worldToLoad->assetBundleMeta;
  if (worldToLoad->isUsingAssetBundle()) {
    if (bundle->status != AssetBundleStatus::Loaded)
      AssetBundleManager::Instance()->DownloadBundle(bundle.get(),
                                                     AssetBundleDownloadType::MissingContent);
    // Ends also when the download failed or the player gave it up.
    while (bundle->status == AssetBundleStatus::Downloading) co_await NextFrame();
  }
  if (!worldToLoad->HasArrived()) co_return;
  DropLeftWorlds(worldToLoad->area);
  // What it is made of comes first, a little a frame; from the second run on all is there.
  const auto parts = Templates::StillToLoad(WithoutEnding(path));
  size_t before = Templates::loaded();
  for (const std::string& part : parts) {
    Templates::Load(part, true);
    if (Templates::loaded() < before + kLoadedAtOnce) continue;
    co_await NextFrame();
    before = Templates::loaded();
  }
  SceneObject* original =
      worldToLoad->isUsingAssetBundle() ? bundle->LoadAsset(path) : Templates::Load(path);
  if (!original || !original->Get<WorldDef>()) {
    Log::Error("Error loading prefab for {}", ToString(worldToLoad->area));
    if (bundle) bundle->status = AssetBundleStatus::Broken;  // to be opened anew, if at all
    co_return;
  }
  currentWorld = World::Instantiate(original, WorldManager::Instance()->object())->Get<WorldDef>();
  currentWorld->worldMeta = worldToLoad;
}

Routine LevelSpawner::InitialiseWorldZones(ActiveWorldState activeWorldState) {
  const auto* zones = &currentWorld->zoneDefs;
  LevelChunk* start = currentWorld->startingChunk.get();
  if (activeWorldState == ActiveWorldState::Special_Event) {
    const auto* event =
        SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEventBaseWithZoneDef>();
    if (event && event->isActive) {
      zones = &event->zoneDefs;
      start = event->startingChunk.get();
    }
  }
  if (activeWorldState == ActiveWorldState::Special_Boss) {
    const auto challenge = SpecialBossManager::Instance();
    const int id = challenge->bossMissionActivated()
                       ? challenge->bossMissionLevelID()
                       : BossMissionManager::Instance()->bossMissionLevelID();
    const auto& levels = currentWorld->bossMissionLevels;
    if (id < 0) {
      Log::Error("Boss state is active by boss mission level id is currupt");
    } else if (static_cast<size_t>(id) >= levels.size()) {
      Log::Error("Boss level idx is out of range of available boss mission levels");
    } else {
      const BossMissionLevel& level = levels[static_cast<size_t>(id)];
      if (!level.zones.empty()) zones = &level.zones;
      if (level.startChunkOverride) start = level.startChunkOverride.get();
    }
  }
  ChangeZone(0);
  co_await currentWorld->Init(*zones, start);
}

template <class F>
void LevelSpawner::ForPooledObjects(F&& call) const {
  for (const auto& original : currentWorld->PrefabsToPool)
    if (original) call(original.get());
  for (const auto& zone : currentWorld->zoneDefs)
    if (zone)
      for (const auto& greeble : zone->greebles)
        if (greeble) call(greeble.get());
}

void LevelSpawner::InitialiseWorldObjectPools() {
  ForPooledObjects([](SceneObject* original) { ObjectPool::CreatePool(original, 0); });
  SpecialEventManager::Instance()->CreatePools();
  MiniDailyEventManager::Instance()->CreatePools();
}

void LevelSpawner::StartAtEdgesOf(const LevelChunk* chunk) {
  currentXLeft = static_cast<int>(chunk->startLeft->localPosition().x);
  currentXRight = static_cast<int>(chunk->startRight->localPosition().x);
}

void LevelSpawner::PackUpWorld(bool retry) {
  Player::Instance()->LeaveCourse();
  if (!currentWorld) return Log::Info("Current world was null, skipped packup");
  transitionLocations.clear();
  if (FarthestDistenceFlag) World::Destroy(FarthestDistenceFlag.get());
  if (currentWorld->activeStartingChunk) StartAtEdgesOf(currentWorld->activeStartingChunk.get());
  nextChunk = nullptr;
  firstChunkSpawned = nextChunkIsTransition = false;
  AnimalSpawner::Instance()->PackUpWorld(retry);
  SpecialEventManager::Instance()->DestroyPools(retry);
  MiniDailyEventManager::Instance()->DestroyPools(retry);

  const auto combiner = SimpleMeshCombine::Instance();
  ForPooledObjects([&](SceneObject* original) {
    if (retry)
      ObjectPool::RecycleAll(original);
    else
      ObjectPool::DestroyPool(original);
  });
  combiner->ClearRuntimeChunks();
  if (!retry) {
    combiner->ClearStaticChunks();
    WorldMeta* meta = LoadedWorldMeta();
    if (meta && meta->isUsingAssetBundle())
      meta->assetBundleMeta->UnloadAsset(meta->bundlePrefabPath());
    World::Destroy(currentWorld->object());
    currentWorld = nullptr;
  }
  currentBlocks.clear();
}

void LevelSpawner::CalculateHerdChanceCount(bool initialSpawnWave) {
  float& total = AnimalSpawner::Instance()->currentHerdChanceCount;
  total = 0;
  const auto at = static_cast<size_t>(initialSpawnWave ? 0 : Player::Instance()->currentZone);
  if (!currentWorld || at >= currentWorld->activeZones.size() || !currentWorld->activeZones[at])
    return Log::Error("Zone Index out of range");
  for (const AnimalSpawn& entry : currentWorld->activeZones[at]->herdAnimals)
    total += entry.Weight();
}

bool LevelSpawner::IsAnimalAllowed(GenusName genus) const {
  if (GM::Instance()->activeWorldState() == ActiveWorldState::Special_Event) return true;
  if (npsManager::IsActive()) return npsManager::Instance()->IsAnimalUnlocked(genus);
  const ShipLevelUpgrade* level = currentWorldShipLevel();
  return level && level->IsAnimalIncluded(genus);
}

int LevelSpawner::TotalMissionCount() const {
  int total = 0;
  for (const CloudInt& missions : missionsInWorld) total += missions.Value();
  return total;
}

WorldMeta* LevelSpawner::LoadedWorldMeta() const {
  return currentWorld ? currentWorld->worldMeta.get() : nullptr;
}
Area LevelSpawner::LoadedArea() const {
  const WorldMeta* world = LoadedWorldMeta();
  return world ? world->area : Area::None;
}

CloudInt* LevelSpawner::BestDistance() {
  const auto area = static_cast<size_t>(LoadedArea());
  return area < bestDistances.size() ? &bestDistances[area] : nullptr;
}

const ShipLevelUpgrade* LevelSpawner::currentWorldShipLevel() const {
  const WorldMeta* world = npsManager::IsActive() ? nullptr : LoadedWorldMeta();
  auto* airship =
      world ? ZooAirshipUpgradeManager::Instance()->GetUpgradeControllerForWorld(world) : nullptr;
  if (!airship) return nullptr;
  const auto level = static_cast<size_t>(airship->GetAreaUpgradeLevel(world->area));
  return level < world->shipLevelUpgrades.size() ? &world->shipLevelUpgrades[level] : nullptr;
}

int LevelSpawner::GetNextUnlockCost(const ShipLevelUpgrade* levelUpgrade, Area area) const {
  if (!levelUpgrade) return 0;
  const int cost = EconomyManager::Instance()->ProcessCostReduction(levelUpgrade->cost, area);
  const int more =
      SubscribeManager::Instance()->GetSubscribeAddValueByType(SubscribePlusType::UpgradeMapCost);
  return cost * (more + 100) / 100;
}

int LevelSpawner::GetNextUnlockCost() const {
  auto* airship = ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  const auto worlds = WorldManager::Instance();
  const int last = airship ? airship->LastUnlockedAreaIdx() : 0;
  if (!airship || last + 1 >= worlds->WorldCount()) return 0;
  const WorldMeta *next = worlds->GetWorldMetaByIdx(last + 1),
                  *now = worlds->GetWorldMetaByIdx(last);
  return next && now && !next->shipLevelUpgrades.empty()
             ? GetNextUnlockCost(&next->shipLevelUpgrades[0], now->area)
             : 0;
}

}  // namespace game
