#pragma once
#include <vector>

#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

// A variant that runs in the herd.
class AnimalVariantMeta : public AnimalVariantMetaBase {
 public:
  float spawnChance = 0;     // weight among the kind's variants
  float minDistToSpawn = 0;  // metres of the run
  // The kind's "additionalRareSkins" from which on it runs; with nodes, which of the kind's nodes
  // brings it.
  int upgradeLevelRequired = 0, npsUpgradeLevelRequired = 0;
  bool onlySpawnsIfCaptured = false, onlySpawnsIfPurchased = false,
       onlySpawnsIfIAPPurchased = false, doNotCountUnlessCaptured = false;
  int objectPoolSize = 0;
  float breedingTime = 0.5f;  // in halves of a day
  bool cantBeBreed = false;
  bool forbiddenSpawn = false;
  // In force for every run once a baby has been bred.
  std::vector<std::shared_ptr<UpgradeValueModifier>> babyPassiveUpgradeModifiers;

  void Initialise(AnimalMeta* kind) override;
  bool IsCantBeBreed() const override { return cantBeBreed; }
  bool CountsOnlyWhenTamed() const;  // among all there are to collect
  bool ShouldBeCounted();  // whether the player's progress lets it run

  float modifiedSpawnChance();
  float missionSpawnFactor = 1;           // above 1 while a mission asks for it
  std::optional<float> triedSpawnChance;  // in place of all that, from the developers' panel
  float modifiedMinDistToSpawn() const { return minDistToSpawn; }
  void ApplyPassiveBabyUpgrades();  // once

 private:
  bool hasAppliedPassiveBabyUpgrades_ = false;
};
RECORD(AnimalVariantMeta, id, animationOverrideId, materialOverride, usedInAOTD,
       animalVariantRarity, spawnChance, minDistToSpawn, upgradeLevelRequired,
       npsUpgradeLevelRequired, onlySpawnsIfCaptured, onlySpawnsIfPurchased,
       onlySpawnsIfIAPPurchased, doNotCountUnlessCaptured, objectPoolSize, breedingTime,
       cantBeBreed, forbiddenSpawn, babyPassiveUpgradeModifiers)

}  // namespace game
