#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

class Animal;
class AnimalMeta;
class HatDef;

// The hats: which the player has, and how they are won.
class HatManager : public Singleton<HatManager> {
  COMPONENT(HatManager, Singleton<HatManager>)
 public:
  int numberOfUnlockedHats() const;
  int numberOfAvailableHats() const;
  std::vector<Ref<AnimalMeta>> CheckAllAnimalsForLevelUp();  // kinds with a hat to pay
  std::vector<Ref<HatDef>> hatList;
  void LandOnAnimal(Animal* animal);  // experience for its kind
  // Levels of a kind of animal.
  int GetExperienceInCurrentLevel(AnimalMeta* kind) const;
  float GetExperienceRequiredForCurrentLevel(AnimalMeta* kind) const;  // 0 at the last
  float CurrentLevelPercentageComplete(AnimalMeta* kind) const;        // 0 to 1
  std::string GetHatRankString(AnimalMeta* kind) const;
  AnimalMeta* GetMostProgressedAnimalInArea(Area area) const;  // null: all are at the last level

  bool IsHatUnlocked(int hatIndex) const;
  int GetHatIndexByName(const std::string& hatName) const;  // -1 if missing
  bool HasRandomHat() const;                                // there is one left to draw
  int RewardRandomHat(bool isTransition);                   // its index; -1: none left
  bool UnlockSpecificHat(int hatIdx);                       // silently
  // Run them on the manager: they present hats and grant them.
  Routine RewardHat(std::vector<int> hats);
  Routine ExchangeHatCoroutine(Ref<SceneObject> hatRoot, Ref<SceneObject> hatRewardRoot,
                               int hatIndex);
  void RewardHat(const std::vector<int>& hats, bool hasUnlockArea);  // silently after an area
};

}  // namespace game
