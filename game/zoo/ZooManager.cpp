#include "game/zoo/ZooManager.h"

#include <algorithm>
#include <limits>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveProgressConstants.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/animals/Animal.h"
#include "game/core/AutoTuneManager.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/Cloud.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionManager.h"
#include "game/offers/TraderManager.h"
#include "game/platform/AchievementManager.h"
#include "game/platform/AddCustomAnimal.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/run/kinds/BossAnimalVariantMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/screens/RadialIndicator.h"
#include "game/screens/UIController.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/AnimalInfoViewer.h"
#include "game/zoo/BabyAnimal.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooManager, firstStartingAnimalId, cruiseDurationArray, animalSpawnScaleCurve,
       animalDespawnScaleCurve)
HANDLERS(ZooManager, UIResponse_StartCruise)

// ---- the collection

ZooManager::Database& ZooManager::Collection() const {
  if (animalDatabase.empty()) CreateDatabase();
  return animalDatabase;
}

void ZooManager::CreateDatabase() const {
  AddCustomAnimal::AddAnimalToSpawner();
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
  if (animalId == RewardInfo::RANDOM_ANIMAL) return !HasRandomAnimal();
  const auto it = Collection().find(animalId);
  return it != animalDatabase.end() && it->second.Value() > 0;
}
bool ZooManager::IsAnimalTamed(const AnimalVariantMetaBase* variant) const {
  return AnimalCount(variant) > 0;
}
int ZooManager::AnimalCountTotal() const {
  int64_t total = 0;  // of damaged counts it may be too much for an int
  for (const auto& [id, count] : Collection()) total += count.Value();
  return static_cast<int>(std::min<int64_t>(total, std::numeric_limits<int>::max()));
}

// Epic animals can come with a subscription. Once it has ended they no longer count, unless they
// were bought as well.
bool ZooManager::Owned(const AnimalVariantMeta* variant, bool ignoreSubscribeAnimal) const {
  if (!Collection().contains(variant->id)) return false;
  if (variant->genusName() != GenusName::epic) return HasAnimal(variant);
  const auto& lent = SubscribeManager::Instance()->epicAnimalController;
  const bool isLent = lent.IsSubscribeAnimal(variant->id);
  const bool isHeld = isLent && lent.HasSubscribeByAnimlaId(variant->id);
  if (isLent && !isHeld && !EconomyManager::Instance()->IsUnlockEpicAnimalById(variant->id))
    return false;
  return HasAnimal(variant) || (isHeld && !ignoreSubscribeAnimal);
}

std::vector<AnimalVariantMeta*> ZooManager::GetGenusUnlockedVariantsMeta(GenusName genus) const {
  std::vector<AnimalVariantMeta*> owned;
  const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus);
  if (!kind) return owned;
  for (int i = 0; i < kind->GetVariantCount(); ++i)
    if (AnimalVariantMeta* variant = kind->animalVariantsMeta[static_cast<size_t>(i)].get();
        variant && Owned(variant, false))
      owned.push_back(variant);
  return owned;
}
int ZooManager::GetAnimalsTamedInGenusCount(GenusName genus) const {
  return static_cast<int>(GetGenusUnlockedVariantsMeta(genus).size());
}
int ZooManager::GetCompanionCountByGenus(GenusName genus) const {
  const auto owned = GetGenusUnlockedVariantsMeta(genus);
  return static_cast<int>(std::count_if(
      owned.begin(), owned.end(), [](auto* variant) { return variant->hasBeenBred().Value(); }));
}
int ZooManager::GetGenusAnimalCount(GenusName genus, bool ignoreSubscribeAnimal,
                                    bool ignoreIapAnimal) const {
  return GetGenusAnimalCount(AnimalManager::Instance()->GetAnimalMeta(genus), ignoreSubscribeAnimal,
                             ignoreIapAnimal);
}
int ZooManager::GetGenusAnimalCount(const AnimalMeta* kind, bool ignoreSubscribeAnimal,
                                    bool ignoreIapAnimal) const {
  if (!kind) return 0;
  int count = 0;
  for (int i = 0; i < kind->GetVariantCount(); ++i)
    if (const auto& variant = kind->animalVariantsMeta[static_cast<size_t>(i)];
        variant && Owned(variant.get(), ignoreSubscribeAnimal) &&
        (ignoreIapAnimal || !variant->onlySpawnsIfIAPPurchased))
      ++count;
  return count;
}
int ZooManager::GetGenusEndangeredAnimalCount(const AnimalMeta* kind) const {
  if (!kind) return 0;
  const auto owned = GetGenusUnlockedVariantsMeta(kind->genusName);
  return static_cast<int>(std::count_if(owned.begin(), owned.end(),
                                        [](const auto* variant) { return variant->usedInAOTD; }));
}
int ZooManager::GetBossAnimalCount(const AnimalMeta* kind) const {
  if (!kind) return 0;
  int count = 0;
  for (const AnimalVariantMeta* variant : kind->GetVariants())
    if (variant->onlySpawnsIfCaptured && HasAnimal(variant) &&
        BossMissionManager::Instance()->IsBossAnimal(variant))
      ++count;
  return count;
}
int ZooManager::GetGenusAnimalMax(GenusName genus, bool ignoreDoNotCountUnlessCapturedAnimals,
                                  bool ignoreIapAnimal) const {
  const AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus);
  if (!kind) {
    Log::Warning("Animal meta '{0}' cannot be found", ToString(genus));
    return 0;
  }
  return ignoreDoNotCountUnlessCapturedAnimals
             ? kind->GetVariantCountWithoutDoNotCountUnlessCapturedAnimal(ignoreIapAnimal)
             : kind->GetVariantCount();
}
int ZooManager::GetGenusAraeAnimalCount(Area area) const {
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  int count = 0;
  if (const WorldAnimalMeta* kinds = world ? world->worldAnimalMeta() : nullptr)
    for (const auto& kind : kinds->animalsMeta)
      count += GetGenusAnimalCount(kind.get(), false, true);
  return count;
}
int ZooManager::GetInitialGenusCount() const {
  int kinds = 0;
  for (const AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta())
    if (kind && kind->genusName != GenusName::horse && kind->genusName != GenusName::epic &&
        GetGenusAnimalCount(kind, false, true) > 0)
      ++kinds;
  return kinds;
}
int ZooManager::GetMaxInitialAnimalCount() const {
  return AutoTuneManager::Instance()->GetMaxInitialAnimalCount(GetInitialGenusCount());
}
float ZooManager::RatioOfAnimalsTamed(Area area) const {
  int tamed = 0, all = 0;
  for (const AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta()) {
    if (!kind || kind->area() != area) continue;
    tamed += GetGenusAnimalCount(kind, false, true);
    all += GetGenusAnimalMax(kind->genusName, true, false);
  }
  return all ? static_cast<float>(tamed) / static_cast<float>(all) : 0;
}
ZooEnclosureSection* ZooManager::GetEnclosureOfGenus(GenusName genus) const {
  AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(genus);
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  return kind && airship ? airship->GetEnclosureForAnimalMeta(kind) : nullptr;
}

// ---- new animals

namespace {
void ReportNewSkin(const AnimalVariantMetaBase* variant) {
  if (const WorldAnimalMeta* world = variant->baseWorldMeta())
    SwrveAnalyitcs::CustomEventNew(world->airshipType == ZooAirshipType::SPACE
                                       ? SwrveProgressConstants::PROGRESS_ANIMAL_SKINS_SPACE
                                       : SwrveProgressConstants::PROGRESS_ANIMAL_SKINS_REGULAR,
                                   SwrveProgressConstants::BREED_SKIN, variant->id);
}
// Null when it stays inside, and when there is no ship: an animal that was tamed in a run walks in
// when the player comes home.
ZooAnimal* MoveIn(AnimalVariantMetaBase* variant, bool constructEnclosure) {
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) {
    Log::Info("Airship is null");
    return nullptr;
  }
  AnimalMeta* kind = variant->baseAnimalMeta().get();
  if (!kind) {
    Log::Warning("Animal Meta is null");
    return nullptr;
  }
  ZooEnclosureSection* enclosure = airship->GetEnclosureForAnimalMeta(kind);
  if (!enclosure && constructEnclosure) enclosure = airship->ConstructEnclosure(kind);
  if (!enclosure) {
    Log::Warning("Animal enclosure is null");
    return nullptr;
  }
  enclosure->object()->SetActive(true);
  if (enclosure->HasAnimal(variant->id)) return enclosure->GetAnimalFromList(variant->id);
  ZooAnimal* animal = enclosure->BringOut(variant);
  enclosure->AnimalAdded();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_GIFT_HOME_BTN);
  return animal;
}
}  // namespace

ZooAnimal* ZooManager::AddIndividualAnimal(AnimalVariantMetaBase* variant,
                                           const std::string& animalName, bool constructEnclosure) {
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
  ReportNewSkin(variant);
  if (!animalName.empty()) AddNameToDatabase(variant->id, animalName);
  MissionManager::Instance()->AddMissionProgress(MissionTask::animalTamed, 1);
  Cloud::Provider().Storage.Save();
  const auto achievements = AchievementManager::Instance();
  const int area = static_cast<int>(variant->area());
  achievements->CheckAchievement(Achievement::Type::AnimalCatch,
                                 {static_cast<int>(variant->genusName()),
                                  GetGenusAnimalCount(variant->genusName(), false, true), area});
  achievements->CheckAchievement(Achievement::Type::SingleMapCatch, {area});
  achievements->CheckAchievement(Achievement::Type::EndangeredAnimalCatch);
  return MoveIn(variant, constructEnclosure);
}

void ZooManager::Debug_AddIndividualAnimal(AnimalVariantMetaBase* variant) {
  if (!variant) return;
  const auto it = Collection().find(variant->id);
  if (it != animalDatabase.end() && it->second.Value() <= 0)
    it->second.SetValue(it->second.Value() + 1);
}
void ZooManager::AddMissingAnimal(AnimalVariantMetaBase* variant) {
  if (!variant || !Collection().contains(variant->id) || HasAnimal(variant)) return;
  Debug_AddIndividualAnimal(variant);
  Cloud::Provider().Storage.Save();
  ReportNewSkin(variant);
}

void ZooManager::InitialiseBackwardsCompatibility() {
  const auto economy = EconomyManager::Instance();
  const CloudBool newYearGift("CNY_RECORDECNY_Gift_12", PersistenceType::Highest);
  const std::pair<bool, const char*> owed[] = {
      {newYearGift.Value(), "emu8"},
      {economy->cashCowPurchasedMultiplier().Value() > 1, "buffalo6"},
      {economy->missionMulePurchased().Value(), "zebra6"},
      {economy->reviveBirdPurchased().Value(), "reviveBird"},
      {economy->luckyLambPurchased().Value(), "luckyLamb"}};
  for (const auto& [isOwed, id] : owed)
    if (isOwed) AddMissingAnimal(AnimalManager::Instance()->GetAnimalVariant(id));
}

std::vector<AnimalVariantMeta*> ZooManager::GetRandomList() const {
  std::vector<AnimalVariantMeta*> list;
  for (AnimalMeta* kind : AnimalManager::Instance()->GetAnimalsMeta()) {
    if (!kind || kind->area() == Area::Tutorial || kind->genusName == GenusName::epic ||
        kind->genusName == GenusName::vip || !kind->HasZooSlotVerified(true))
      continue;
    for (AnimalVariantMeta* variant : kind->GetVariants())
      if (variant->id.find("Tutorial") == std::string::npos && !variant->id.ends_with("sp0") &&
          !variant->onlySpawnsIfIAPPurchased && !variant->onlySpawnsIfPurchased &&
          !variant->usedInAOTD && !BossMissionManager::Instance()->IsBossAnimal(variant) &&
          !HasAnimal(variant))
        list.push_back(variant);
  }
  return list;
}
bool ZooManager::HasRandomAnimal() const { return !GetRandomList().empty(); }

void ZooManager::RewardRandomAnimal(int count, bool isTransition) {
  auto list = GetRandomList();
  for (; count > 0 && !list.empty(); --count) {
    const auto drawn = list.begin() + Random::Range(0, static_cast<int>(list.size()));
    const std::string id = (*drawn)->id;
    list.erase(drawn);
    if (isTransition)
      TraderManager::Instance()->OnPurchaseComplete(TraderManager::ProductOf(id));
    else
      TraderManager::Instance()->AddAnimalByAnimalId(id);
  }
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
  const AnimalVariantMetaBase* variant =
      animal ? BossAnimalVariantMeta::TamedAs(animal->animalVariantMeta.get()) : nullptr;
  if (AnimalCount(variant) == 1) AddNameToDatabase(variant->id, animalName);
}
bool ZooManager::HasAnimalName(const std::string& id) { return !NameOf(id).Value().empty(); }
std::string ZooManager::GetAnimalName(const std::string& id) {
  return HasAnimalName(id) ? NameOf(id).Value().substr(1) : "";
}
std::string ZooManager::GetAnimalGenderString(const std::string& id) {
  return NameOf(id).Value().substr(0, 1);
}

// ---- the animals that begin the runs

CloudString& ZooManager::startingID() {
  if (!_startingID)
    _startingID.emplace("startingID", firstStartingAnimalId, PersistenceType::Latest);
  return *_startingID;
}

AnimalVariantMetaBase* ZooManager::GetStartingAnimal() {
  const auto animals = AnimalManager::Instance();
  if (!startingAnimalMeta) {
    startingAnimalMeta = animals->GetAnimalVariant(startingID().Value());
    if (!startingAnimalMeta) {
      Log::Warning("Starting animal not found, using buffalo0 instead!");
      startingAnimalMeta = animals->GetAnimalVariant("buffalo0");
    }
  }
  if (startingAnimalIsRandom > 0 && startingAnimalMeta)
    startingAnimalMeta = GetRandomCapturedAnimal(startingAnimalMeta->baseAnimalMeta().get());
  return startingAnimalMeta.get();
}
AnimalVariantMetaBase* ZooManager::GetRandomCapturedAnimal(const AnimalMeta* kind) {
  const int count = GetGenusAnimalCount(kind, false, true);
  int left = count > 0 ? Random::Range(0, count) : 0;
  if (kind)
    for (AnimalVariantMeta* variant : kind->GetVariants())
      if (HasAnimal(variant) && left-- == 0) return variant;
  return startingAnimalMeta.get();
}
void ZooManager::SetStartingAnimal(AnimalVariantMetaBase* variant, bool isRandom) {
  if (!variant) {
    Log::Error("Animal has no variant meta");
    return;
  }
  startingAnimalMeta = variant;
  startingID().SetValue(variant->id);
  startingAnimalIsRandom = isRandom ? 1 : 0;
  if (const auto& panel = UIController::Instance()->zooAnimalInfoPanel)
    panel->SwitchActionButton(ActionButtonType::Play);
  Cloud::Provider().Storage.SaveToDisk();
}
void ZooManager::SetCompanionAnimal(AnimalVariantMetaBase* variant) {
  if (!variant) return;
  companionID = variant->id;
  if (const auto& panel = UIController::Instance()->zooAnimalInfoPanel)
    panel->SwitchActionButton(ActionButtonType::Play);
  Cloud::Provider().Storage.SaveToDisk();
}
AnimalVariantMetaBase* ZooManager::GetCompanionAnimal() {
  const std::string& id = companionID;
  return id.empty() ? nullptr : AnimalManager::Instance()->GetAnimalVariant(id);
}
bool ZooManager::IsAnimalStartingAnimal(const Animal* animal) {
  return animal && animal->animalVariantMeta &&
         animal->animalVariantMeta->id == startingID().Value();
}
bool ZooManager::IsCompanionAnimal(const BabyAnimal* babyAnimal) {
  return babyAnimal && babyAnimal->animalVariantMeta &&
         babyAnimal->animalVariantMeta->id == companionID.Value();
}
bool ZooManager::IsEnclosureStartingEnclosure(const ZooEnclosureSection* enclosure) {
  if (!enclosure || startingAnimalIsRandom <= 0) return false;
  const auto* variant = AnimalManager::Instance()->GetAnimalVariant(startingID().Value());
  return variant && variant->genusName() == enclosure->genus;
}

}  // namespace game
