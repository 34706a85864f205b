/*
 * Decides whether a variant may run, how heavily it weighs among its kind's variants, and when its
 * baby's upgrades join the global ones. The answers are worked out from the variant's row and the
 * progress that the managers report at that moment. Initialise has to come first, because the
 * kind's upgrades and its boss test are reached through it.
 */
#include "game/run/kinds/AnimalVariantMeta.h"

#include "engine/core/Log.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/AOTDManager.h"
#include "game/progression/npsManager.h"
#include "game/run/UpgradeManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

void AnimalVariantMeta::Initialise(AnimalMeta* kind) {
  AnimalVariantMetaBase::Initialise(kind);
  if (const float most = BreedingManager::Instance()->breedingMaxTime; breedingTime > most)
    Log::Warning("{}'s breeding time exceeds the max breeding time of {}. This will be truncated",
                 id, most);
  hasAppliedPassiveBabyUpgrades_ = false;
  missionSpawnFactor = 1;
}

float AnimalVariantMeta::modifiedSpawnChance() {
  // A tried chance wins over forbiddenSpawn too, and a tried 0 counts as set.
  if (triedSpawnChance) return *triedSpawnChance;
  if (forbiddenSpawn && ZooManager::Instance()->CanCaptureAnimal(this)) return 0;
  const float chance = spawnChance * missionSpawnFactor;
  // A spawnChance of 5 with a factor of 2 gives 10, or 1 once such a variant has been bred.
  return usedInAOTD && hasBeenBred().Value() ? chance / 10 : chance;
}

// With nodes there is no animal of the day.
bool AnimalVariantMeta::CountsOnlyWhenTamed() const {
  return doNotCountUnlessCaptured || (usedInAOTD && npsManager::IsActive());
}

bool AnimalVariantMeta::ShouldBeCounted() {
  if (usedInAOTD) return AOTDManager::Instance()->IsAvailableForCapture(this);
  const auto owned = [&] { return ZooManager::Instance()->HasAnimal(this); };
  if (onlySpawnsIfPurchased) {
    SpecialEventPersistentContent& content = SpecialEventManager::Instance()->persistentContent;
    const std::string reward = SpecialEventPersistentContent::KeyOf(id);
    if (content.IsRewardUnlocked(reward)) return true;
    if (!owned()) return false;
    // An owned variant unlocks its missing reward here, so asking can change the event content;
    // later calls then stop at the first test.
    content.UnlockReward(reward, false);
    return true;
  }
  if (onlySpawnsIfIAPPurchased) return owned();
  if (!npsManager::IsActive())
    return animalUpgrades().GetUpgrade(UpgradeKeys::additionalRareSkins).Value() >=
               static_cast<float>(upgradeLevelRequired) &&
           (!onlySpawnsIfCaptured || owned());
  if (onlySpawnsIfCaptured && !owned()) return false;
  // Tested before the nodes, so a boss stays out even if its node is unlocked.
  if (baseAnimalMeta()->IsBossAnimal(this)) {
    Log::Info("[NPS] Animal spawn, {} is boss animal. Excluded from count", ToString(genusName()));
    return false;
  }
  return npsManager::Instance()->IsAnimalVariantUnlocked(this);
}

void AnimalVariantMeta::ApplyPassiveBabyUpgrades() {
  if (hasAppliedPassiveBabyUpgrades_ || cantBeBreed || !hasBeenBred().Value()) return;
  for (const auto& modifier : babyPassiveUpgradeModifiers)
    UpgradeManager::Instance()->GlobalUpgrades.ApplyModifier(modifier);
  // Set only once the modifiers are in, so a call made before the first baby leaves a later one
  // free to apply them.
  hasAppliedPassiveBabyUpgrades_ = true;
}

}  // namespace game
