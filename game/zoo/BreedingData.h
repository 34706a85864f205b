#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalVariantMetaBase;

// One place in the breeding pen: the animal whose pair waits there, and since when.
class BreedingItemData {
 public:
  BreedingItemData(std::string activeBreedIdKey, std::string breedingTimeKey);
  CloudString& activeBreedId();
  bool IsOpen() const;                            // the second one needs a subscription
  bool IsCanBreeding();                           // open and free
  void Breeding(AnimalVariantMetaBase* variant);  // begins now, and saves
  void ClearBreedingData();
  bool UpdateBreedingData();      // reads it anew; true: the caller must save
  bool UpdateBreedingProgress();  // true when a baby was born: the caller must save
  void FinishBreeding();          // the baby is born now; the caller saves
  void ReduceTime(int seconds);   // the timer stands as if it had begun so long ago
  int GetBreedingTime() const;    // seconds; -1: nobody breeds
  static int BreedingTimeOf(const AnimalVariantMetaBase* variant);
  int GetBreedingTimeRemaining() const;
  int GetBreedingPassTime() const;
  float GetBreedingTimeProgress() const;  // 0 to 1
  int GetFastForwardCost() const;         // coins

  std::string activeBreedIdKey, breedingTimeKey;
  Ref<AnimalVariantMetaBase> activeBreedVariant;

 private:
  std::optional<CloudString> activeBreedId_;
};

// The places of the breeding pen, and what breeding brings during one run and one visit.
class BreedingData {
 public:
  std::vector<BreedingItemData>& activeBreedList() { return activeBreedList_; }
  void Breeding(AnimalVariantMetaBase* variant);  // in the first free place
  void CancelBreedData(int index);
  int GetCurrentCanBreedCount();
  int GetBreedCountMax();
  int GetBreedingCount();
  bool IsActiveBreedVariant(const AnimalVariantMetaBase* variant);
  bool IsActiveBreedGenusName(GenusName genus);
  bool IsBreedingActive(int index);
  bool HasBreedingActive();
  AnimalVariantMetaBase* GetActiveBreedVariant(int index);
  BreedingItemData* GetBreedingItem(int index);  // null outside the list
  void OnZooTransition();
  void UpdateBreedingProgress();

  int currentBreedingSkipIndex = 0, currentBreedingCancelIndex = 0;
  Ref<AnimalVariantMetaBase> capturedBreedVariant;              // in this run
  std::vector<Ref<AnimalVariantMetaBase>> successfulBreedList;  // born, not welcomed yet

 private:
  int CountItems(bool (*counts)(BreedingItemData&));

  std::vector<BreedingItemData> activeBreedList_{
      {"breeding_activeVariant", "BreedingTimer"},
      {"breeding_activeVariant_subscribe", "BreedingTimer_subscribe"}};
};

}  // namespace game
