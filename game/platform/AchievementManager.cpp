#include "game/platform/AchievementManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/Table.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/HatManager.h"
#include "game/live_events/AOTDManager.h"
#include "game/platform/KaltoNxoAchievement.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AchievementManager)

static constexpr const char* kAchievements = "Kalto/Config/AchievementConfig";
[[maybe_unused]] static const bool achievementsChecked = CheckTable<AchievementModel>(
    kAchievements, [](const AchievementModel& row, const ReadContext& place) {
      const bool isKind = row.Type == AchievementType::AnimalCatch,
                 isArea = row.Type == AchievementType::SingleMapCatch ||
                          row.Type == AchievementType::UnlockMap;
      if ((isKind && !engine::Parse<GenusName>(row.mObjectStr)) ||
          (isArea && !engine::Parse<Area>(row.mObjectStr)))
        place.Error("there is no " + std::string(isKind ? "kind" : "area") + " \"" +
                    row.mObjectStr + "\"");
    });

void AchievementManager::OnCreate() {
  for (AchievementModel& row : ReadTable<AchievementModel>(kAchievements)) {
    const std::string key = "Achievemen_" + std::to_string(row.AchievementId);
    entries_.push_back({std::move(row), CloudBool(key, PersistenceType::Highest)});
  }
  KaltoEventManager::Instance()->Register(KaltoEventKey::SUBMIT_UNLOCK_ACHIEVEMENT, this,
                                          &AchievementManager::SubmitAllUnlockAchievement);
}
void AchievementManager::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::SUBMIT_UNLOCK_ACHIEVEMENT, this,
                                            &AchievementManager::SubmitAllUnlockAchievement);
}

void AchievementManager::OnStart() {
  if (!World::FindFirst<ZooManager>()) return;
  Log::Info("=======Loading Achievement Database=======");
  for (Entry& entry : entries_) entry.reached = IsReached(entry.model);
  Cloud::Provider().Storage.Save();
}

bool AchievementManager::IsReached(const AchievementModel& model) {
  const auto zoo = ZooManager::Instance();
  const Area area = engine::Parse<Area>(model.mObjectStr).value_or(Area::None);
  const auto has = [&](int count) { return count >= model.vaule; };
  switch (model.Type) {
    case AchievementType::AnimalCatch:
      return has(zoo->GetGenusAnimalCount(
          engine::Parse<GenusName>(model.mObjectStr).value_or(GenusName::none), false, true));
    case AchievementType::AnimalCatchAll:
      return has(zoo->AnimalCountTotal());
    case AchievementType::EndangeredAnimalCatch:
      return has(AOTDManager::Instance()->GetCatchedAnimalCount());
    case AchievementType::SingleMapCatch:
      return has(zoo->GetGenusAraeAnimalCount(area));
    case AchievementType::ZooLevel:
      return has(ZooAirshipUpgradeManager::Instance()->GetUserLevel());
    case AchievementType::Hatch:
      return has(BreedingManager::Instance()->GetBabyCollectionCount());
    case AchievementType::UnlockHat:
      return has(HatManager::Instance()->numberOfUnlockedHats());
    case AchievementType::UnlockMap:
      return ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(area);
    case AchievementType::None:
      break;
  }
  return false;
}

void AchievementManager::Check(Entry& entry, bool reached) const {
  entry.reached = reached;
  Submit(entry);
}

void AchievementManager::CheckType(Achievement::Type type, const std::string& object) {
  for (Entry& entry : entries_)
    if (entry.model.Type == type && (object.empty() || entry.model.mObjectStr == object))
      Check(entry, IsReached(entry.model));
}

void AchievementManager::CheckAchievement(Achievement::Type type,
                                          const AchievementCheckModel& model) {
  const std::string area = ToString(static_cast<Area>(model.mActionObject));
  switch (type) {
    case AchievementType::AnimalCatch: {
      const std::string kind = ToString(static_cast<GenusName>(model.mActionObject));
      for (Entry& entry : entries_)
        if (entry.model.Type == type && entry.model.mObjectStr == kind)
          Check(entry, model.mExtValue1 >= entry.model.vaule);
      CheckType(AchievementType::AnimalCatchAll);
      break;
    }
    case AchievementType::SingleMapCatch:
      CheckType(type, area);
      CheckType(AchievementType::AnimalCatchAll);
      break;
    case AchievementType::UnlockMap:
      CheckType(type, area);
      break;
    case AchievementType::EndangeredAnimalCatch:
    case AchievementType::ZooLevel:
    case AchievementType::Hatch:
    case AchievementType::UnlockHat:
      CheckType(type);
      break;
    case AchievementType::AnimalCatchAll:
    case AchievementType::None:
      break;
  }
  Cloud::Provider().Storage.Save();
}

// The shop takes the same one again and again.
void AchievementManager::Submit(const Entry& entry) const {
  const auto& platforms = entry.model.platforms;
  if (entry.reached && std::count(platforms.begin(), platforms.end(), "Android"))
    KaltoNxoAchievement::achievementsUnlock(entry.model.androidId);
}
void AchievementManager::SubmitAllUnlockAchievement() {
  for (const Entry& entry : entries_) Submit(entry);
  Cloud::Provider().Storage.Save();
}
void AchievementManager::OpenAchievement() { KaltoNxoAchievement::achievementsOpen(); }

}  // namespace game
