#pragma once
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/HatCategory.h"
#include "game/run/Area.h"

namespace game {

class Animal;
class AnimalMeta;
class EffectsEvent;
class HatDef;

// The hats: which there are, which the player has, and how they are won. A kind of animal earns
// experience with every landing; each level it reaches pays one standard hat after the run.
class HatManager : public Singleton<HatManager> {
  COMPONENT(HatManager, Singleton<HatManager>)
 public:
  bool IsHatUnlocked(int hatIndex) const;
  bool IsHatUnlocked(const HatDef* hat) const { return IsHatUnlocked(GetHatIndexByDef(hat)); }
  bool IsEquiped(int index) const;
  int GetHatIndexByDef(const HatDef* hat) const;            // -1 if missing
  int GetHatIndexByName(const std::string& hatName) const;  // by its object's name; -1 if missing
  std::string GetHatNameByIndex(int index) const;           // as players read it
  int numberOfUnlockedHats() const;
  int numberOfAvailableHats() const;
  static bool IsIgnoreCount(const HatDef* hat);  // doesn't belong to the collection
  bool IsHat(int hatIndex) const;                // no: the bare head or the surprise
  std::vector<Ref<HatDef>> GetHatsOrderered(bool includeLocked = true) const;

  // Levels of a kind of animal; none: 0.
  int GetExperienceLevel(AnimalMeta* kind) const;
  int GetExperienceInCurrentLevel(AnimalMeta* kind) const;
  float GetExperienceRequiredForCurrentLevel(AnimalMeta* kind) const;  // 0 at the last
  float CurrentLevelPercentageComplete(AnimalMeta* kind) const;        // 0 to 1
  bool IsMaxLevel(AnimalMeta* kind) const;
  std::string GetHatRankString(AnimalMeta* kind) const;
  static std::string HatRank(const AnimalMeta& kind, int level);  // the same for any level
  AnimalMeta* GetMostProgressedAnimalInArea(Area area) const;     // null: all are at the last level

  void LandOnAnimal(Animal* animal);                               // experience for its kind
  int TotalNumberOfHatLevelsGained() const;                        // paid so far
  std::vector<Ref<AnimalMeta>> CheckAllAnimalsForLevelUp() const;  // kinds with a hat to pay
  int LevelUpAnimal(AnimalMeta* kind);                             // pays one; its index

  int UnlockRandomHat(HatCategory category);  // its index
  bool HasRandomHat() const;                  // there is a locked standard hat
  // One of those and none of the others, drawn but not unlocked; -1: none left.
  int RewardRandomHat(bool isTransition, const std::vector<int>& others = {});
  int GetRandomUnlockedHatScaledByRarity() const;  // to wear; rare ones more often

  bool UnlockSpecificHat(int hatIdx);          // silently; no: the player has it
  void UnlockHat(const std::string& hatName);  // the first with that in its name
  void UnlockAllHat();
  void UnlockHatsByCategory(HatCategory category);  // the caller saves
  // Run them on the manager: they present hats and grant them.
  Routine RewardHat(std::vector<int> hats);
  Routine ShowHats(std::vector<int> hats);  // that the player has got already
  Routine ExchangeHatCoroutine(Ref<SceneObject> hatRoot, Ref<SceneObject> hatRewardRoot,
                               int hatIndex);
  void RewardHat(const std::vector<int>& hats, bool hasUnlockArea);  // silently after an area
  // The stage is there while `show`, a routine of the HatRewardScreen, lasts.
  Routine OnStage(Ref<SceneObject> hatRoot, Ref<SceneObject> rewardRoot, Routine show);

  static constexpr const char* kTemplates = "customisation/hats/";  // each under its name

  // ---- never reorder it: saves hold the place of a hat
  std::vector<Ref<HatDef>> hatList;
  std::vector<int> experienceRequiredForLevels;  // from each level to the next
  std::vector<Color> rarityColors;               // of names, by grade
  std::vector<HatCategory> categoryOrder;        // in the carousel
  int noHatIdx = -1;                             // the bare head, which everybody has

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  enum class Owned { No, Yes };
  std::vector<int> HatsOf(HatCategory category, Owned owned) const;
  Routine Present(Ref<SceneObject> hatRoot, Ref<SceneObject> rewardRoot, std::vector<int> hats);
  void Unlocked();  // tells the achievements and saves

  std::vector<CloudBool> hatsUnlocked;
  int totalExpRequired = 0;
  Ref<EffectsEvent> xpEffect;  // over the run's missions when a landing earns experience
};

}  // namespace game
