#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/save/Cloud.h"
#include "game/debug/SROptions.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeControllerSpace.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

// ---- missions

void SROptions::CompleteSingleMission() {
  const GameState state = GM::Instance()->gameState;
  if (state != GameState::Game && state != GameState::Paused) return;
  MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions) return;
  for (const auto& progress : missions->trackedMissions)
    if (progress->missionInstance && progress->missionInstance->status == MissionStatus::active)
      return progress->OnComplete();
}

void SROptions::CompleteAllMissions() {
  if (GM::Instance()->gameState == GameState::Transitioning) return;
  if (auto* missions = MissionManager::Instance()->GetActiveMissionController())
    missions->Debug_ForceCompleteMissions();
  const auto airships = ZooAirshipManager::Instance();
  ZooAirshipBase* airship = airships->GetAirship();
  if (airship && airship->airshipType == ZooAirshipType::SPACE)
    airships->StartRoutine(airship->OnAirshipTransitionInCompleteCoroutine());
}

// ---- what players earn

namespace {

void SaveAndStartAgain() {
  Cloud::Provider().Storage.Save();
  World::LoadScene("GameScene");
}

// The kinds of all worlds that can live in the zoo.
template <class Act>
void ForZooKinds(Act act) {
  const auto zoo = ZooManager::Instance();
  for (const Ref<WorldAnimalMeta>& world : AnimalManager::Instance()->WorldAnimalsMetas())
    if (world)
      for (const Ref<AnimalMeta>& kind : world->animalsMeta)
        if (kind && zoo->GetEnclosureOfGenus(kind->genusName)) act(*kind);
  SaveAndStartAgain();
}

bool IsOfLessons(const AnimalVariantMeta& variant) { return variant.id == "buffaloTutorial"; }

void ToMaxLevel(ZooAirshipUpgradeControllerBase& ship) {
  ship.UnlockedAreaIdx().SetValue(ship.AreaCount() - 1);
  for (int i = 0; i < ship.AreaCount(); ++i)
    ship.UpdateAreaLevel(i, ship.GetAreaMaxUpgradeLevel(ship.ConvertIndexToArea(i)));
}

}  // namespace

void SROptions::UnlockAllEnclosureUpgrades() {
  ForZooKinds([](AnimalMeta& kind) {
    if (!kind.enclosureBuilt().Value()) kind.enclosureBuilt().SetValue(true);
    ZooManager::Instance()->SetGenusUpgradeLevel(kind.genusName,
                                                 static_cast<int>(kind.upgradeModifiers.size()));
  });
}

void SROptions::UnlockBaseAnimals() {
  ForZooKinds([](AnimalMeta& kind) {
    for (AnimalVariantMeta* variant : kind.GetVariants())
      if (!IsOfLessons(*variant)) return ZooManager::Instance()->Debug_AddIndividualAnimal(variant);
  });
}

void SROptions::UnlockAllAdultAnimals() {
  ForZooKinds([](AnimalMeta& kind) {
    for (AnimalVariantMeta* variant : kind.GetVariants())
      if (!IsOfLessons(*variant)) ZooManager::Instance()->Debug_AddIndividualAnimal(variant);
  });
}

void SROptions::UnlockAllBabyAnimals() {
  ForZooKinds([](AnimalMeta& kind) {
    for (AnimalVariantMeta* variant : kind.GetVariants()) {
      if (variant->IsCantBeBreed()) continue;
      variant->hasBeenBred().SetValue(true);
      variant->ApplyPassiveBabyUpgrades();
    }
  });
}

void SROptions::UnlocksAllEpicAnimals() {
  if (const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(GenusName::epic))
    for (AnimalVariantMeta* variant : kind->GetVariants())
      ZooManager::Instance()->Debug_AddIndividualAnimal(variant);
  SaveAndStartAgain();
}

void SROptions::UnlockShipToMaxLevel() {
  const auto ships = ZooAirshipUpgradeManager::Instance();
  auto* regular =
      ships->GetUpgradeControllerTyped<ZooAirshipUpgradeControllerRegular>(ZooAirshipType::REGULAR);
  if (!regular) return;
  ToMaxLevel(*regular);
  auto* space =
      ships->GetUpgradeControllerTyped<ZooAirshipUpgradeControllerSpace>(ZooAirshipType::SPACE);
  if (!space) return;
  ToMaxLevel(*space);
  SaveAndStartAgain();
}

// ---- how often an animal comes

void SROptions::Apply() {
  constexpr float kOften = 2000, kFromTheStart = -200;
  Log::Error("id = {}", AnimalId);
  const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(Animal);
  if (!kind || AnimalId < 0) return;
  const std::vector<AnimalVariantMeta*> variants = kind->GetVariants();
  if (variants.empty()) return;
  AnimalId = std::min(AnimalId, static_cast<int>(variants.size()) - 1);
  OnPropertyChanged("AnimalId");

  AnimalVariantMeta* variant = variants[static_cast<size_t>(AnimalId)];
  animalVariantDict[variant->id] = variant;
  minToSpawnDict.try_emplace(variant->id, variant->minDistToSpawn);
  variant->triedSpawnChance = kOften;
  variant->minDistToSpawn = kFromTheStart;
}

void SROptions::Restore() {
  for (const auto& [id, variant] : animalVariantDict) {
    if (!variant) continue;  // its template was read anew
    variant->triedSpawnChance.reset();
    variant->minDistToSpawn = minToSpawnDict[id];
  }
  animalVariantDict.clear();
  minToSpawnDict.clear();
}

}  // namespace game
