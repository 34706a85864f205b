#include "game/live_events/AOTDManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/animals/Animal.h"
#include "game/core/save/Cloud.h"
#include "game/offers/TraderManager.h"
#include "game/platform/AchievementManager.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/screens/TutorialController.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AOTDManager)

void AOTDManager::Initialise() {
  aotdAnimals.clear();
  for (const AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta())
    for (AnimalVariantMeta* variant : kind->GetVariants())
      if (variant->usedInAOTD) aotdAnimals.emplace_back(variant);
  if (!AOTDActiveAnimalId.Value().empty())
    activeAOTDAnimalMeta = AnimalManager::Instance()->GetAnimalVariant(AOTDActiveAnimalId);
  AchievementManager::Instance()->CheckAchievement(Achievement::Type::EndangeredAnimalCatch);
}

AnimalVariantMeta* AOTDManager::ActiveAnimal() const { return activeAOTDAnimalMeta.get(); }

int AOTDManager::GetCatchedAnimalCount() const {
  return static_cast<int>(std::count_if(
      aotdAnimals.begin(), aotdAnimals.end(),
      [](const auto& variant) { return ZooManager::Instance()->HasAnimal(variant.get()); }));
}

// ---- which animal it is

void AOTDManager::OnZooTransition() {
  if (!activeAOTDAnimalMeta) OnTimeElapsed();
}

// Of the first airship's worlds, up to the next one that opens: none runs in space.
static bool IsAnimalInRange(ZooAirshipUpgradeControllerBase& ship,
                            const AnimalVariantMeta& variant) {
  const int area = ship.ConvertAreaToIndex(variant.area());
  return area >= 0 && area <= ship.LastUnlockedAreaIdx() + 1;
}

void AOTDManager::OnTimeElapsed() {
  constexpr float kNewOneChance = 0.15f;
  if (npsManager::IsActive()) return Log::Info("[NPS] AOTD disabled in NPS");
  if (aotdAnimals.empty()) return Log::Warning("No Animals Tagged For Animal Of The Day");
  auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (!ship || ship->GetAirshipUpgradeLevel() < TraderManager::Instance()->unlockShipLevel) return;
  isComplete = false;
  AOTDHasBeenViewed = false;

  std::vector<AnimalVariantMeta*> pool, untamed;
  for (const auto& variant : aotdAnimals)
    if (IsAnimalInRange(*ship, *variant)) {
      pool.push_back(variant.get());
      if (!ZooManager::Instance()->IsAnimalTamed(variant.get())) untamed.push_back(variant.get());
    }
  if (Random::Value() < kNewOneChance) {
    Log::Info("attempting to force uncaptured animal");
    if (untamed.empty())
      Log::Info("but it's impossible! giving up");
    else
      pool = untamed;
  }
  if (pool.size() > 1) std::erase(pool, activeAOTDAnimalMeta.get());
  if (pool.empty()) return;
  activeAOTDAnimalMeta = Random::Pick(pool);
  AOTDActiveAnimalId = activeAOTDAnimalMeta->id;
  Cloud::Provider().Storage.Save();
}

// ---- how the day is won

void AOTDManager::Complete(const AnimalVariantMetaBase* variant) {
  if (!variant || variant != activeAOTDAnimalMeta.get()) return;
  isComplete = true;
  Cloud::Provider().Storage.Save();
}
void AOTDManager::OnCapture(Animal* animal) {
  const AnimalVariantMetaBase* variant = animal ? animal->animalVariantMeta.get() : nullptr;
  if (variant && !ZooManager::Instance()->HasAnimal(variant)) Complete(variant);
}
void AOTDManager::OnEndBreeding(const AnimalVariantMetaBase* variant) { Complete(variant); }

bool AOTDManager::IsAvailableForCapture(const AnimalVariantMeta* variant) const {
  if (!variant || !TutorialController::IsComplete() || variant->IsCantBeBreed()) return false;
  if (const_cast<AnimalVariantMeta*>(variant)->hasBeenBred() &&
      ZooManager::Instance()->HasAnimal(variant))
    return true;
  return variant == activeAOTDAnimalMeta.get() && !isComplete &&
         !BreedingManager::Instance()->breedingData.IsActiveBreedVariant(variant) &&
         !IsShipUpgradeRequired(variant);
}
bool AOTDManager::IsShipUpgradeRequired(const AnimalVariantMeta* variant) const {
  auto* ship =
      variant ? ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController() : nullptr;
  if (!ship || !ship->IsAreaUnlocked(variant->area())) return true;
  const ShipLevelUpgrade* level =
      ship->GetUpgradeAtAreaLevel(variant->area(), ship->GetAreaUpgradeLevel(variant->area()));
  return !level || !level->IsAnimalIncluded(variant->genusName());
}

}  // namespace game
