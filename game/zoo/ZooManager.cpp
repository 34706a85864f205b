#include "game/zoo/ZooManager.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/Cloud.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/MissionManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/BossAnimalVariantMeta.h"
#include "game/screens/RadialIndicator.h"
#include "game/screens/UIController.h"
#include "game/zoo/BreedingManager.h"

namespace game {

FIELDS(ZooManager)

// ---- the collection

ZooManager::Database& ZooManager::Collection() const {
  if (animalDatabase.empty()) CreateDatabase();
  return animalDatabase;
}

void ZooManager::CreateDatabase() const {
  Log::Info("=======Loading Animal Database=======");
  for (const AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta()) {
    if (!kind) continue;
    for (const AnimalVariantMeta* variant : kind->GetVariants())
      if (!variant->id.empty() &&
          !animalDatabase.try_emplace(variant->id, variant->id, PersistenceType::Highest).second)
        Log::Warning("Duplicate entries of {0} are being added to animal database", variant->id);
    for (const auto& boss : kind->bossVariantMeta)
      if (boss && !boss->id.empty())
        animalDatabase.insert_or_assign(boss->id, CloudInt(boss->id, PersistenceType::Highest));
  }
}

int ZooManager::AnimalCount(const AnimalVariantMetaBase* variant) const {
  if (!variant) return 0;
  const auto it = Collection().find(variant->id);
  return it == animalDatabase.end() ? 0 : it->second.Value();
}
bool ZooManager::HasAnimal(const AnimalVariantMetaBase* variant) const {
  return AnimalCount(variant) > 0;
}
bool ZooManager::HasAnimalById(const std::string& animalId) const {
  if (animalId == RewardInfo::RANDOM_ANIMAL) NotBuilt("ZooManager::HasRandomAnimal");
  const auto it = Collection().find(animalId);
  return it != animalDatabase.end() && it->second.Value() > 0;
}
bool ZooManager::IsAnimalTamed(const AnimalVariantMetaBase* variant) const {
  return AnimalCount(variant) > 0;
}

std::vector<AnimalVariantMeta*> ZooManager::GetGenusUnlockedVariantsMeta(GenusName genus) const {
  if (genus == GenusName::epic) NotBuilt("ZooManager: epic animals of subscriptions");
  std::vector<AnimalVariantMeta*> owned;
  if (const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus))
    for (AnimalVariantMeta* variant : kind->GetVariants())
      if (HasAnimal(variant)) owned.push_back(variant);
  return owned;
}
int ZooManager::GetGenusAnimalCount(const AnimalMeta* kind, bool ignoreSubscribeAnimal,
                                    bool ignoreIapAnimal) const {
  return kind ? GetGenusAnimalCount(kind->genusName, ignoreSubscribeAnimal, ignoreIapAnimal) : 0;
}
int ZooManager::GetGenusAnimalCount(GenusName genus, bool, bool ignoreIapAnimal) const {
  const auto owned = GetGenusUnlockedVariantsMeta(genus);
  return static_cast<int>(std::count_if(owned.begin(), owned.end(), [&](const auto* variant) {
    return ignoreIapAnimal || !variant->onlySpawnsIfIAPPurchased;
  }));
}
int ZooManager::GetInitialGenusCount() const {
  int kinds = 0;
  for (const AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta())
    if (kind && kind->genusName != GenusName::horse && kind->genusName != GenusName::epic &&
        GetGenusAnimalCount(kind->genusName, false, true) > 0)
      ++kinds;
  return kinds;
}

ZooAnimal* ZooManager::AddIndividualAnimal(AnimalVariantMetaBase* variant,
                                           const std::string& animalName, bool) {
  if (!variant) {
    Log::Error("Animal Variant Doesn't exist");
    return nullptr;
  }
  const auto it = Collection().find(variant->id);
  if (it == animalDatabase.end()) {
    Log::Warning("Animal not in database");
    return nullptr;
  }
  CloudInt& count = it->second;
  if (count.Value() > 0) return nullptr;
  count.SetValue(count.Value() + 1);
  if (!animalName.empty()) AddNameToDatabase(variant->id, animalName);
  MissionManager::Instance()->AddMissionProgress(MissionTask::animalTamed, 1);
  Cloud::Provider().Storage.Save();
  NotBuilt("ZooManager::AddIndividualAnimal: achievements, and the animal in its enclosure");
  return nullptr;
}

// ---- taming

bool ZooManager::CanCaptureAnimal(const AnimalVariantMetaBase* variant) {
  if (const auto& ring = UIController::Instance()->radialIndicator) {
    ring->SetIconSprite(nullptr);
    ring->SetFillColor();
  }
  return variant && variant->genusName() != GenusName::epic && variant->area() != Area::Tutorial &&
         Collection().contains(variant->id) && AnimalCount(variant) == 0;
}
bool ZooManager::CanCaptureAnimal(const Animal* animal, bool) {
  if (!animal) return false;
  bool handled = false;
  bool answer = SpecialEventManager::Instance()->CanCaptureAnimal(animal, handled);
  if (!handled) answer = SpecialBossManager::Instance()->CanCaptureAnimal(animal, handled);
  if (!handled) answer = BreedingManager::Instance()->CanCaptureAnimal(animal, handled);
  return handled ? answer : CanCaptureAnimal(animal->animalVariantMeta.get());
}

// ---- names

CloudString& ZooManager::NameOf(const std::string& id) {
  return animalNameDatabase.try_emplace(id, id + "Name", PersistenceType::Latest).first->second;
}
void ZooManager::AddNameToDatabase(const std::string& id, const std::string& name) {
  NameOf(id).SetValue(name);
}
void ZooManager::RenameAnimal(const Animal* animal, const std::string& animalName) {
  const AnimalVariantMetaBase* variant = animal ? animal->animalVariantMeta.get() : nullptr;
  if (AnimalCount(variant) == 1) AddNameToDatabase(variant->id, animalName);
}
bool ZooManager::HasAnimalName(const std::string& id) { return !NameOf(id).Value().empty(); }
std::string ZooManager::GetAnimalName(const std::string& id) {
  return HasAnimalName(id) ? NameOf(id).Value().substr(1) : "";
}
std::string ZooManager::GetAnimalGenderString(const std::string& id) {
  return NameOf(id).Value().substr(0, 1);
}

// ---- enclosures

int ZooManager::GetGenusUpgradeLevel(GenusName) const {
  NotBuilt("ZooManager::GetGenusUpgradeLevel");
  return {};
}
int ZooManager::GetGenusMaxUpgradeLevel(GenusName) const {
  NotBuilt("ZooManager::GetGenusMaxUpgradeLevel");
  return {};
}
int ZooManager::GetNPSEnclosureBuildCostRounded(const AnimalMeta*) const {
  NotBuilt("ZooManager::GetNPSEnclosureBuildCostRounded");
  return {};
}

// ---- who runs first

CloudString& ZooManager::startingID() {
  if (!_startingID)
    _startingID.emplace("startingID", PersistenceType::Latest, firstStartingAnimalId);
  return *_startingID;
}
CloudString& ZooManager::companionID() {
  if (!_companionID) _companionID.emplace("companionID", PersistenceType::Latest);
  return *_companionID;
}
CloudInt& ZooManager::startingAnimalIsRandom() {
  if (!_startingAnimalIsRandom)
    _startingAnimalIsRandom.emplace("startingAnimalIsRandom", PersistenceType::Latest);
  return *_startingAnimalIsRandom;
}
CloudInt& ZooManager::cruiseCount() {
  if (!_cruiseCount) _cruiseCount.emplace("cruiseCount", PersistenceType::HighestAndLatest);
  return *_cruiseCount;
}

AnimalVariantMetaBase* ZooManager::GetStartingAnimal() {
  NotBuilt("ZooManager::GetStartingAnimal");
  return AnimalManager::Instance()->GetAnimalVariant("buffalo0");
}
AnimalVariantMetaBase* ZooManager::GetCompanionAnimal() {
  NotBuilt("ZooManager::GetCompanionAnimal");
  return {};
}

int ZooManager::AnimalCountTotal() const {
  NotBuilt("ZooManager::AnimalCountTotal");
  return 2;  // after the lessons
}
void ZooManager::SetStartingAnimal(AnimalVariantMetaBase*, bool) {
  NotBuilt("ZooManager::SetStartingAnimal");
}

// ---- business

int ZooManager::GetAverageTourValue() const {
  NotBuilt("ZooManager::GetAverageTourValue");
  return {};
}
int ZooManager::GetAverageTourValueForIAP() const {
  NotBuilt("ZooManager::GetAverageTourValueForIAP");
  return {};
}
int ZooManager::GetTotalTicketCost(bool) const {
  NotBuilt("ZooManager::GetTotalTicketCost");
  return {};
}
int ZooManager::GetPassengerCount() {
  NotBuilt("ZooManager::GetPassengerCount");
  return {};
}
int ZooManager::GetFamilyCount(int) const {
  NotBuilt("ZooManager::GetFamilyCount");
  return {};
}
int ZooManager::GetNiceRoundedNumber(float startingValue) {
  if (startingValue < 1) return 0;
  const int magnitude = static_cast<int>(std::log10(startingValue));
  const int lead = static_cast<int>(startingValue / std::pow(10.0f, static_cast<float>(magnitude)));
  int step = static_cast<int>(std::pow(10.0f, static_cast<float>(magnitude - 1)));
  if (lead < 3) step /= 2;
  step = std::max(step, 5);
  return step * RoundToInt(startingValue / static_cast<float>(step));
}
void ZooManager::RewardRandomAnimal(int, bool) { NotBuilt("ZooManager::RewardRandomAnimal"); }

int ZooManager::GetGenusAnimalMax(GenusName, bool, bool) const {
  engine::NotBuilt("ZooManager::GetGenusAnimalMax");
  return {};
}
int ZooManager::GetBossAnimalCount(const AnimalMeta*) const {
  engine::NotBuilt("ZooManager::GetBossAnimalCount");
  return {};
}
int ZooManager::GetGenusEndangeredAnimalCount(const AnimalMeta*) const {
  engine::NotBuilt("ZooManager::GetGenusEndangeredAnimalCount");
  return {};
}
int ZooManager::GetTotalUpgradeCount(Area) const {
  engine::NotBuilt("ZooManager::GetTotalUpgradeCount");
  return {};
}

void ZooManager::InitialiseBackwardsCompatibility() {
  NotBuilt("ZooManager::InitialiseBackwardsCompatibility");
}

int ZooManager::GetAnimalsTamedInGenusCount(GenusName) const {
  engine::NotBuilt("ZooManager::GetAnimalsTamedInGenusCount");
  return {};
}

int ZooManager::GetCompanionCountByGenus(GenusName) const {
  engine::NotBuilt("ZooManager::GetCompanionCountByGenus");
  return {};
}

int ZooManager::GetGenusAraeAnimalCount(Area) const {
  engine::NotBuilt("ZooManager::GetGenusAraeAnimalCount");
  return {};
}

int ZooManager::GetMaxInitialAnimalCount() const {
  engine::NotBuilt("ZooManager::GetMaxInitialAnimalCount");
  return {};
}

float ZooManager::RatioOfAnimalsTamed(Area) const {
  engine::NotBuilt("ZooManager::RatioOfAnimalsTamed");
  return {};
}

ZooEnclosureSection* ZooManager::GetEnclosureOfGenus(GenusName) const {
  engine::NotBuilt("ZooManager::GetEnclosureOfGenus");
  return {};
}

void ZooManager::AddMissingAnimal(AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooManager::AddMissingAnimal");
}

void ZooManager::Debug_AddIndividualAnimal(AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooManager::Debug_AddIndividualAnimal");
}

std::vector<AnimalVariantMeta*> ZooManager::GetRandomList() const {
  engine::NotBuilt("ZooManager::GetRandomList");
  return {};
}

bool ZooManager::HasRandomAnimal() const {
  engine::NotBuilt("ZooManager::HasRandomAnimal");
  return {};
}

AnimalVariantMetaBase* ZooManager::GetRandomCapturedAnimal(const AnimalMeta*) {
  engine::NotBuilt("ZooManager::GetRandomCapturedAnimal");
  return {};
}

void ZooManager::SetCompanionAnimal(AnimalVariantMetaBase*) {
  engine::NotBuilt("ZooManager::SetCompanionAnimal");
}

bool ZooManager::IsAnimalStartingAnimal(const Animal*) {
  engine::NotBuilt("ZooManager::IsAnimalStartingAnimal");
  return {};
}

bool ZooManager::IsCompanionAnimal(const BabyAnimal*) {
  engine::NotBuilt("ZooManager::IsCompanionAnimal");
  return {};
}

bool ZooManager::IsEnclosureStartingEnclosure(const ZooEnclosureSection*) {
  engine::NotBuilt("ZooManager::IsEnclosureStartingEnclosure");
  return {};
}

void ZooManager::SetGenusUpgradeLevel(GenusName, int) {
  engine::NotBuilt("ZooManager::SetGenusUpgradeLevel");
}

bool ZooManager::IsGenusMaxLevel(const AnimalMeta*) const {
  engine::NotBuilt("ZooManager::IsGenusMaxLevel");
  return {};
}

int ZooManager::GetGenusNextUpgradeCost(GenusName) const {
  engine::NotBuilt("ZooManager::GetGenusNextUpgradeCost");
  return {};
}

int ZooManager::GetGenusUpgradeCost(const AnimalUpgradeModifier*, Area, const AnimalMeta*) const {
  engine::NotBuilt("ZooManager::GetGenusUpgradeCost");
  return {};
}

int ZooManager::GetMaxUpgradeCount() const {
  engine::NotBuilt("ZooManager::GetMaxUpgradeCount");
  return {};
}

bool ZooManager::UpgradeGenus(GenusName, bool) {
  engine::NotBuilt("ZooManager::UpgradeGenus");
  return {};
}

int ZooManager::GetEnclosureUpgradeCostSpecific(int, int) const {
  engine::NotBuilt("ZooManager::GetEnclosureUpgradeCostSpecific");
  return {};
}

float ZooManager::GetNPSEnclosureUpgradeCostBaseValue(int, int) const {
  engine::NotBuilt("ZooManager::GetNPSEnclosureUpgradeCostBaseValue");
  return {};
}

int ZooManager::GetNPSEnclosureUpgradeCostRounded(int, int) const {
  engine::NotBuilt("ZooManager::GetNPSEnclosureUpgradeCostRounded");
  return {};
}

float ZooManager::GetNPSEnclosureBuildCostBaseValue(int) const {
  engine::NotBuilt("ZooManager::GetNPSEnclosureBuildCostBaseValue");
  return {};
}

int ZooManager::GetNPSUnifiedBuildRounded(int) const {
  engine::NotBuilt("ZooManager::GetNPSUnifiedBuildRounded");
  return {};
}

int ZooManager::GetNPSZooUpgradeCost(int) const {
  engine::NotBuilt("ZooManager::GetNPSZooUpgradeCost");
  return {};
}

float ZooManager::GetNPSDayBasedCostModifier() const {
  engine::NotBuilt("ZooManager::GetNPSDayBasedCostModifier");
  return {};
}

float ZooManager::GetNPSEnclosureUpgradeCostLevelModifier(int) {
  engine::NotBuilt("ZooManager::GetNPSEnclosureUpgradeCostLevelModifier");
  return {};
}

std::vector<int> ZooManager::GetEnclosureCosts() const {
  engine::NotBuilt("ZooManager::GetEnclosureCosts");
  return {};
}

AnimalMeta* ZooManager::GetExpensiveRequiredHabitat() const {
  engine::NotBuilt("ZooManager::GetExpensiveRequiredHabitat");
  return {};
}

AnimalMeta* ZooManager::GetExpensiveAffordableUpgrade() const {
  engine::NotBuilt("ZooManager::GetExpensiveAffordableUpgrade");
  return {};
}

AnimalMeta* ZooManager::GetCheapestUnaffordableUpgradeOrHabitat() const {
  engine::NotBuilt("ZooManager::GetCheapestUnaffordableUpgradeOrHabitat");
  return {};
}

AnimalMeta* ZooManager::GetUnifiedEnclosureBuilds() const {
  engine::NotBuilt("ZooManager::GetUnifiedEnclosureBuilds");
  return {};
}

AnimalMeta* ZooManager::GetUnifiedEnclosureUpgrades() const {
  engine::NotBuilt("ZooManager::GetUnifiedEnclosureUpgrades");
  return {};
}

int ZooManager::GetCruiseLength() {
  engine::NotBuilt("ZooManager::GetCruiseLength");
  return {};
}

int ZooManager::TimeLeftOnCruise() {
  engine::NotBuilt("ZooManager::TimeLeftOnCruise");
  return {};
}

void ZooManager::SetTimerText() { engine::NotBuilt("ZooManager::SetTimerText"); }

void ZooManager::UIResponse_StartCruise() {
  engine::NotBuilt("ZooManager::UIResponse_StartCruise");
}

void ZooManager::StartCruise(bool) { engine::NotBuilt("ZooManager::StartCruise"); }

int ZooManager::GetPassengerCountAverage() const {
  engine::NotBuilt("ZooManager::GetPassengerCountAverage");
  return {};
}

int ZooManager::GetTotalEnergyEarnt() const {
  engine::NotBuilt("ZooManager::GetTotalEnergyEarnt");
  return {};
}

int ZooManager::GetTicketRadio() const {
  engine::NotBuilt("ZooManager::GetTicketRadio");
  return {};
}

int ZooManager::GetGenusValue(GenusName, bool) const {
  engine::NotBuilt("ZooManager::GetGenusValue");
  return {};
}

void ZooManager::OnCreate() { engine::NotBuilt("ZooManager::OnCreate"); }

void ZooManager::OnStart() { engine::NotBuilt("ZooManager::OnStart"); }

void ZooManager::OnUpdate() { engine::NotBuilt("ZooManager::OnUpdate"); }

void ZooManager::LoadGenusUpgrades() { engine::NotBuilt("ZooManager::LoadGenusUpgrades"); }

bool ZooManager::Owned(const AnimalVariantMeta*, bool) const {
  engine::NotBuilt("ZooManager::Owned");
  return {};
}

int ZooManager::DrawPassengers() const {
  engine::NotBuilt("ZooManager::DrawPassengers");
  return {};
}

}  // namespace game
