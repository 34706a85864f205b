#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/run/GenusName.h"

namespace game {

class ZooAnimal;
class Animal;
class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;

// The player's collection of animals.
class ZooManager : public Singleton<ZooManager> {
  COMPONENT(ZooManager, Singleton<ZooManager>)
 public:
  bool HasAnimal(const AnimalVariantMetaBase* variant) const;
  bool IsAnimalTamed(const AnimalVariantMetaBase* variant) const;
  bool CanCaptureAnimal(const AnimalVariantMetaBase* variant);
  bool CanCaptureAnimal(const Animal* animal, bool fromRevive);  // events may decide first
  std::vector<AnimalVariantMeta*> GetGenusUnlockedVariantsMeta(GenusName genus) const;
  int GetGenusAnimalCount(GenusName genus, bool ignoreSubscribeAnimal, bool ignoreIapAnimal) const;
  int GetGenusUpgradeLevel(GenusName genus) const;
  int GetGenusMaxUpgradeLevel(GenusName genus) const;
  int GetNPSEnclosureBuildCostRounded(const AnimalMeta* kind) const;
  int GetInitialGenusCount() const;             // kinds of which it has any
  AnimalVariantMetaBase* GetStartingAnimal();   // the runs begin on it; null if missing
  AnimalVariantMetaBase* GetCompanionAnimal();  // its baby runs along; null: none
  int AnimalCountTotal() const;
  void SetStartingAnimal(AnimalVariantMetaBase* variant, bool isRandom);  // and saves

  // ---- what the zoo's business is worth, in coins
  int GetAverageTourValue() const;
  int GetAverageTourValueForIAP() const;  // the same for the prices of the store
  int GetTotalTicketCost(bool ignoreCashCow) const;
  int GetPassengerCount();
  int GetFamilyCount(int passengers) const;
  static int GetNiceRoundedNumber(float startingValue);  // a tidy price

  bool HasAnimalById(const std::string& animalId) const;
  void RewardRandomAnimal(int count, bool isTransition);
  // A grown animal moves in; null when the zoo has it already. The name begins with its gender.
  ZooAnimal* AddIndividualAnimal(AnimalVariantMetaBase* variant, const std::string& animalName,
                                 bool constructEnclosure);
};

}  // namespace game
