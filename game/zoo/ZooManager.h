#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Curve.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class Animal;
class AnimalMeta;
class AnimalVariantMeta;
class AnimalVariantMetaBase;
class BabyAnimal;
struct AnimalUpgradeModifier;
class ZooAnimal;
class ZooEnclosureSection;

// The player's collection of animals, the levels of their enclosures, and what the zoo's business
// is worth. Each variant is tamed or not, for good, and has a name, which is stored behind its
// gender: "mRusty".
//
// Files: ZooManager.cpp has the collection, ZooUpgrades.cpp enclosures and their prices,
// ZooBusiness.cpp cruises, visitors and tickets.
class ZooManager : public Singleton<ZooManager> {
  COMPONENT(ZooManager, Singleton<ZooManager>)
 public:
  void InitialiseBackwardsCompatibility();  // what old saves lack

  // ---- the collection. Epic animals that a subscription lends count as owned while it runs.
  bool HasAnimal(const AnimalVariantMetaBase* variant) const;
  bool HasAnimalById(const std::string& animalId) const;
  bool IsAnimalTamed(const AnimalVariantMetaBase* variant) const;
  int AnimalCount(const AnimalVariantMetaBase* variant) const;
  int AnimalCountTotal() const;
  int GetGenusAnimalCount(GenusName genus, bool ignoreSubscribeAnimal, bool ignoreIapAnimal) const;
  int GetGenusAnimalCount(const AnimalMeta* kind, bool ignoreSubscribeAnimal,
                          bool ignoreIapAnimal) const;
  std::vector<AnimalVariantMeta*> GetGenusUnlockedVariantsMeta(GenusName genus) const;
  int GetAnimalsTamedInGenusCount(GenusName genus) const;
  int GetCompanionCountByGenus(GenusName genus) const;  // variants that have a baby
  int GetGenusEndangeredAnimalCount(const AnimalMeta* kind) const;
  int GetBossAnimalCount(const AnimalMeta* kind) const;
  int GetGenusAnimalMax(GenusName genus, bool ignoreDoNotCountUnlessCapturedAnimals,
                        bool ignoreIapAnimal) const;
  int GetGenusAraeAnimalCount(Area area) const;
  int GetInitialGenusCount() const;      // kinds of which it has any
  int GetMaxInitialAnimalCount() const;  // that an enclosure shows at first
  float RatioOfAnimalsTamed(Area area) const;
  ZooEnclosureSection* GetEnclosureOfGenus(GenusName genus) const;  // null if missing

  // A grown animal belongs to the zoo now, and is saved. Null when the zoo had it already, or when
  // it is not to be seen yet: during a run, or without a home or room in it.
  ZooAnimal* AddIndividualAnimal(AnimalVariantMetaBase* variant, const std::string& animalName,
                                 bool constructEnclosure);
  void AddMissingAnimal(AnimalVariantMetaBase* variant);  // owed from before: nothing is shown
  void Debug_AddIndividualAnimal(AnimalVariantMetaBase* variant);
  std::vector<AnimalVariantMeta*> GetRandomList() const;  // that may still be given away
  bool HasRandomAnimal() const;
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

  // ---- the animals that begin the runs
  AnimalVariantMetaBase* GetStartingAnimal();   // the runs begin on it; null if missing
  AnimalVariantMetaBase* GetCompanionAnimal();  // its baby runs along; null: none
  AnimalVariantMetaBase* GetRandomCapturedAnimal(const AnimalMeta* kind);
  void SetStartingAnimal(AnimalVariantMetaBase* variant, bool isRandom);  // and saves
  void SetCompanionAnimal(AnimalVariantMetaBase* variant);
  bool IsAnimalStartingAnimal(const Animal* animal);
  bool IsCompanionAnimal(const BabyAnimal* babyAnimal);
  bool IsEnclosureStartingEnclosure(const ZooEnclosureSection* enclosure);  // any of its animals
  CloudString& startingID();  // on a new phone the animal that the designer names
  CloudString companionID{"companionID", PersistenceType::Latest};
  CloudInt startingAnimalIsRandom{"startingAnimalIsRandom", PersistenceType::Latest};

  // ---- enclosures: level 0 is newly built
  int GetGenusUpgradeLevel(GenusName genus) const;
  int GetGenusMaxUpgradeLevel(GenusName genus) const;
  void SetGenusUpgradeLevel(GenusName genus,
                            int level);  // for enclosures that count bought animals
  bool IsGenusMaxLevel(const AnimalMeta* kind) const;
  int GetHomeCost(AnimalMeta* kind) const;  // to build it, or its next level
  int GetGenusNextUpgradeCost(GenusName genus) const;
  int GetGenusUpgradeCost(const AnimalUpgradeModifier* upgrade, Area area,
                          const AnimalMeta* kind) const;
  int GetTotalUpgradeCount() const;
  int GetTotalUpgradeCount(Area area) const;  // of the enclosures of a world's kinds
  int GetMaxUpgradeCount() const;
  bool UpgradeGenus(GenusName genus, bool prepaidUpgrade);  // pays, builds or upgrades, saves

  // Prices of players with the node progression.
  int GetEnclosureUpgradeCostSpecific(int animalLevel, int enclosureLevel) const;
  float GetNPSEnclosureUpgradeCostBaseValue(int animalLevel, int enclosureLevel) const;
  int GetNPSEnclosureUpgradeCostRounded(int animalLevel, int enclosureLevel) const;
  int GetNPSEnclosureBuildCostRounded(const AnimalMeta* kind) const;
  float GetNPSEnclosureBuildCostBaseValue(int animalLevel) const;
  int GetNPSUnifiedBuildRounded(int enclosureLevel) const;  // -1: to build it
  int GetNPSZooUpgradeCost(int zooLevel) const;
  float GetNPSDayBasedCostModifier() const;
  static float GetNPSEnclosureUpgradeCostLevelModifier(int enclosureLevel);
  std::vector<int> GetEnclosureCosts() const;
  static int GetNiceRoundedNumber(float startingValue);  // a tidy price

  // What the offer bars propose; null when there is nothing.
  AnimalMeta* GetExpensiveRequiredHabitat() const;
  AnimalMeta* GetExpensiveAffordableUpgrade() const;
  AnimalMeta* GetCheapestUnaffordableUpgradeOrHabitat() const;
  AnimalMeta* GetUnifiedEnclosureBuilds() const;
  AnimalMeta* GetUnifiedEnclosureUpgrades() const;

  // ---- cruises
  int GetCruiseLength();  // seconds
  int getNextVisitTime() { return GetCruiseLength(); }
  int TimeLeftOnCruise();  // seconds; below 0 passengers are waiting
  void SetTimerText();
  void OnLanguageChanged() { SetTimerText(); }
  void UIResponse_StartCruise();
  void StartCruise(bool isNewCruise);
  CloudInt cruiseCount{"cruiseCount", PersistenceType::HighestAndLatest};  // that have paid

  // ---- what the zoo's business is worth, in coins
  int GetPassengerCount();  // draws and keeps those of the next cruise
  int GetPassengerCountAverage() const;
  int GetFamilyCount(int passengers) const;
  int GetTotalEnergyEarnt() const;
  int GetTicketRadio() const;  // times that each ticket pays
  void UpdateTicketRadio() { TicketRadio = GetTicketRadio(); }
  int GetGenusValue(GenusName genus, bool ignoreCashCow) const;
  int GetHomeValue(AnimalMeta* kind, bool ignoreCashCow) const;  // once it is built
  int GetTotalTicketCost(bool ignoreCashCow) const;              // what one family pays
  int GetAverageTourValue() const;
  int GetAverageTourValueForIAP() const;  // the same for the prices of the store

  int TicketRadio = 0;
  bool puntersActive = false;  // visitors walk on the airship
  // An animal's size while it comes and goes.
  Curve animalSpawnScaleCurve, animalDespawnScaleCurve;
  Ref<AnimalVariantMetaBase> startingAnimalMeta;

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  using Database = std::map<std::string, CloudInt>;
  Database& Collection() const;
  void CreateDatabase() const;
  void LoadGenusUpgrades();
  CloudString& NameOf(const std::string& id);
  bool Owned(const AnimalVariantMeta* variant, bool ignoreSubscribeAnimal) const;
  int DrawPassengers() const;
  Routine StartCruiseElsewhere(ZooAirshipType first, int passengers);

  std::string firstStartingAnimalId;
  std::vector<int> cruiseDurationArray;  // seconds of each cruise; the last one stays
  mutable Database animalDatabase;       // by variant: above 0 when tamed; made on first use
  std::map<std::string, CloudString> animalNameDatabase;  // filled on demand
  std::map<GenusName, CloudInt> genusUpgradeLevels;
  std::optional<CloudString> _startingID;
  int prevTimeLeftOnCruise = 0, curentTimeLeftOnCruise = 0;
};

}  // namespace game
