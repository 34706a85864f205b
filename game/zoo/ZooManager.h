#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class Animal;
class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;
class ZooAnimal;

// The player's collection of animals. Each variant is tamed or not, for good, and has a name, which
// is stored behind its gender: "mRusty".
class ZooManager : public Singleton<ZooManager> {
  COMPONENT(ZooManager, Singleton<ZooManager>)
 public:
  void InitialiseBackwardsCompatibility();  // what old saves lack
  int GetGenusAnimalMax(GenusName genus, bool ignoreDoNotCountUnlessCapturedAnimals,
                        bool ignoreIapAnimal) const;
  int GetBossAnimalCount(const AnimalMeta* kind) const;
  int GetGenusEndangeredAnimalCount(const AnimalMeta* kind) const;
  int GetTotalUpgradeCount(Area area) const;  // of the enclosures of a world's kinds

  // ---- the collection
  bool HasAnimal(const AnimalVariantMetaBase* variant) const;
  bool HasAnimalById(const std::string& animalId) const;
  bool IsAnimalTamed(const AnimalVariantMetaBase* variant) const;
  int AnimalCount(const AnimalVariantMetaBase* variant) const;
  int AnimalCountTotal() const;
  std::vector<AnimalVariantMeta*> GetGenusUnlockedVariantsMeta(GenusName genus) const;
  int GetGenusAnimalCount(GenusName genus, bool ignoreSubscribeAnimal, bool ignoreIapAnimal) const;
  int GetInitialGenusCount() const;  // kinds of which it has any
  // A grown animal moves in. Null when the zoo has it already.
  ZooAnimal* AddIndividualAnimal(AnimalVariantMetaBase* variant, const std::string& animalName,
                                 bool constructEnclosure);
  void RewardRandomAnimal(int count, bool isTransition);

  // ---- taming; both give the capture ring its usual looks back
  bool CanCaptureAnimal(const AnimalVariantMetaBase* variant);
  bool CanCaptureAnimal(const Animal* animal, bool fromRevive);  // events may decide first

  // ---- names
  void AddNameToDatabase(const std::string& id, const std::string& name);  // with the gender
  void RenameAnimal(const Animal* animal, const std::string& animalName);
  bool HasAnimalName(const std::string& id);
  std::string GetAnimalName(const std::string& id);
  std::string GetAnimalGenderString(const std::string& id);  // "m" or "f"

  // ---- who runs first
  AnimalVariantMetaBase* GetStartingAnimal();   // the runs begin on it; null if missing
  AnimalVariantMetaBase* GetCompanionAnimal();  // its baby runs along; null: none
  void SetStartingAnimal(AnimalVariantMetaBase* variant, bool isRandom);  // and saves

  // ---- enclosures
  int GetGenusUpgradeLevel(GenusName genus) const;
  int GetGenusMaxUpgradeLevel(GenusName genus) const;
  int GetNPSEnclosureBuildCostRounded(const AnimalMeta* kind) const;

  // ---- what the zoo's business is worth, in coins
  int GetAverageTourValue() const;
  int GetAverageTourValueForIAP() const;  // the same for the prices of the store
  int GetTotalTicketCost(bool ignoreCashCow) const;
  int GetPassengerCount();
  int GetFamilyCount(int passengers) const;
  static int GetNiceRoundedNumber(float startingValue);  // a tidy price

 private:
  using Database = std::map<std::string, CloudInt>;
  Database& Collection() const;
  void CreateDatabase() const;
  CloudString& NameOf(const std::string& id);

  mutable Database animalDatabase;  // by variant: above 0 when tamed; made on first use
  std::map<std::string, CloudString> animalNameDatabase;  // filled on demand
};

}  // namespace game
