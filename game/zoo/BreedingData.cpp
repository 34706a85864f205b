#include "game/zoo/BreedingData.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "game/core/EventTimer.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

// ---- one place

BreedingItemData::BreedingItemData(std::string idKey, std::string timeKey)
    : activeBreedIdKey(std::move(idKey)), breedingTimeKey(std::move(timeKey)) {}

CloudString& BreedingItemData::activeBreedId() {
  if (!activeBreedId_) activeBreedId_.emplace(activeBreedIdKey, PersistenceType::Latest);
  return *activeBreedId_;
}
bool BreedingItemData::IsOpen() const {
  return activeBreedIdKey.find("subscribe") == std::string::npos ||
         SubscribeManager::Instance()->IsSupportAddValueByType(SubscribePlusType::AddBreedingItem);
}
// What this version doesn't know would keep the place for ever.
static bool KeepsItsPlace(const std::string& saved) {
  if (saved.empty()) return false;
  const AnimalVariantMetaBase* variant = AnimalManager::Instance()->GetAnimalVariant(saved);
  return variant && !variant->IsCantBeBreed();
}
bool BreedingItemData::IsCanBreeding() {
  return IsOpen() && !activeBreedVariant && !KeepsItsPlace(activeBreedId());
}

void BreedingItemData::Breeding(AnimalVariantMetaBase* variant) {
  activeBreedId() = variant->id;
  activeBreedVariant = variant;
  EventTimer::StartEventTimer(breedingTimeKey);
  MiniDailyEventManager::Instance()->SaveTimeFlags(variant->id);
}
void BreedingItemData::ClearBreedingData() {
  activeBreedId() = "";
  activeBreedVariant = {};
}

bool BreedingItemData::UpdateBreedingData() {
  activeBreedVariant = {};
  const std::string id = activeBreedId().Value();
  if (id.empty()) return false;
  AnimalVariantMetaBase* variant = AnimalManager::Instance()->GetAnimalVariant(id);
  if (!variant) {
    Log::Error("Animal with id '{0}' couldn't be found", id);
    return false;
  }
  if (variant->IsCantBeBreed()) return false;
  if (variant->hasBeenBred().Value()) {  // on another phone
    ClearBreedingData();
    return true;
  }
  activeBreedVariant = variant;
  return false;
}

bool BreedingItemData::UpdateBreedingProgress() {
  if (!activeBreedVariant || activeBreedVariant->IsCantBeBreed() || GetBreedingTimeRemaining() > 0)
    return false;
  FinishBreeding();
  return true;
}
void BreedingItemData::FinishBreeding() {
  const Ref<AnimalVariantMetaBase> variant = activeBreedVariant;
  if (!variant) return;
  variant->hasBeenBred() = true;
  if (auto* regular = dynamic_cast<AnimalVariantMeta*>(variant.get()))
    regular->ApplyPassiveBabyUpgrades();
  BreedingManager::Instance()->OnBreedComplete(variant.get());
  ClearBreedingData();
}

void BreedingItemData::ReduceTime(int seconds) {
  EventTimer::StartEventTimer(breedingTimeKey, seconds);
}

int BreedingItemData::BreedingTimeOf(const AnimalVariantMetaBase* variant) {
  constexpr float kHalfDay = 12 * 60 * 60;
  const auto* regular = dynamic_cast<const AnimalVariantMeta*>(variant);
  if (!regular) return -1;
  return static_cast<int>(
      std::clamp(regular->breedingTime, 0.0f, BreedingManager::Instance()->breedingMaxTime) *
      kHalfDay);
}
int BreedingItemData::GetBreedingTime() const { return BreedingTimeOf(activeBreedVariant.get()); }
int BreedingItemData::GetBreedingPassTime() const {
  return std::max(EventTimer::TimeSinceEvent(breedingTimeKey), 0);
}
int BreedingItemData::GetBreedingTimeRemaining() const {
  return std::max(GetBreedingTime() - GetBreedingPassTime(), 0);
}
float BreedingItemData::GetBreedingTimeProgress() const {
  const int whole = GetBreedingTime();
  return whole <= 0
             ? 1
             : 1 - static_cast<float>(GetBreedingTimeRemaining()) / static_cast<float>(whole);
}
int BreedingItemData::GetFastForwardCost() const {
  const auto* variant = dynamic_cast<const AnimalVariantMeta*>(activeBreedVariant.get());
  const int whole = GetBreedingTime();
  if (!variant || whole <= 0) return 0;
  constexpr float kLeast = 100, kNearTheEnd = 1.5f;  // coins; times for a nearly finished airship
  float price =
      std::max(BreedingManager::Instance()->breedingCostScale *
                   static_cast<float>(ZooManager::Instance()->GetAverageTourValueForIAP()) *
                   variant->breedingTime,
               kLeast);
  auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  if (ship && ship->GetAirshipUpgradeLevel() >= ship->GetAirshipMaxUpgradeLevel() - 1)
    price *= kNearTheEnd;
  price *= static_cast<float>(GetBreedingTimeRemaining()) / static_cast<float>(whole);
  return EconomyManager::NiceRounding(static_cast<int>(std::ceil(price)), true);
}

// ---- all of them

void BreedingData::Breeding(AnimalVariantMetaBase* variant) {
  if (!variant) return;
  for (BreedingItemData& item : activeBreedList_)
    if (item.IsCanBreeding()) return item.Breeding(variant);
}
void BreedingData::CancelBreedData(int index) {
  if (BreedingItemData* item = GetBreedingItem(index)) item->ClearBreedingData();
}

int BreedingData::CountItems(bool (*counts)(BreedingItemData&)) {
  return static_cast<int>(std::count_if(activeBreedList_.begin(), activeBreedList_.end(), counts));
}
int BreedingData::GetCurrentCanBreedCount() {
  return CountItems([](BreedingItemData& item) { return item.IsCanBreeding(); });
}
int BreedingData::GetBreedCountMax() {
  return CountItems([](BreedingItemData& item) { return item.IsOpen(); });
}
int BreedingData::GetBreedingCount() {
  return CountItems([](BreedingItemData& item) {
    return item.activeBreedVariant || KeepsItsPlace(item.activeBreedId());
  });
}
bool BreedingData::HasBreedingActive() {
  return CountItems([](BreedingItemData& item) { return !!item.activeBreedVariant; }) > 0;
}
bool BreedingData::IsActiveBreedVariant(const AnimalVariantMetaBase* variant) {
  return variant && std::any_of(activeBreedList_.begin(), activeBreedList_.end(),
                                [&](const BreedingItemData& item) {
                                  return item.activeBreedVariant.get() == variant;
                                });
}
bool BreedingData::IsActiveBreedGenusName(GenusName genus) {
  return std::any_of(
      activeBreedList_.begin(), activeBreedList_.end(), [&](const BreedingItemData& item) {
        return item.activeBreedVariant && item.activeBreedVariant->genusName() == genus;
      });
}

BreedingItemData* BreedingData::GetBreedingItem(int index) {
  return index >= 0 && index < static_cast<int>(activeBreedList_.size())
             ? &activeBreedList_[static_cast<size_t>(index)]
             : nullptr;
}
AnimalVariantMetaBase* BreedingData::GetActiveBreedVariant(int index) {
  const BreedingItemData* item = GetBreedingItem(index);
  return item ? item->activeBreedVariant.get() : nullptr;
}
bool BreedingData::IsBreedingActive(int index) { return GetActiveBreedVariant(index) != nullptr; }

void BreedingData::OnZooTransition() {
  if (CountItems([](BreedingItemData& item) { return item.UpdateBreedingData(); }) > 0)
    Cloud::Provider().Storage.Save();
}
void BreedingData::UpdateBreedingProgress() {
  if (CountItems([](BreedingItemData& item) { return item.UpdateBreedingProgress(); }) > 0)
    Cloud::Provider().Storage.Save();
}

}  // namespace game
