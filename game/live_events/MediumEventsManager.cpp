#include "game/live_events/MediumEventsManager.h"

#include <algorithm>

#include "engine/app/SettingsStore.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/Table.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/progression/npsManager.h"
#include "game/screens/UIPopupManager.h"

namespace game {

FIELDS(MediumEventsManager)

static const char* const kTaskTable = "Kalto/Config/MediumEventsConfig";
static const char* const kSkinTable = "Kalto/Config/MediumEventsSkinConfig";
static const char* const kPushDay = "MediumEventsManager_StrageKey";
[[maybe_unused]] static const bool tasksChecked = CheckTable<MediumEventsRow>(
    kTaskTable, [](const MediumEventsRow& row, const ReadContext& place) {
      constexpr int kMostInAWeek = 100'000;  // metres; there is less of all else
      if (row.finalProgress <= 0) place.Error("finalProgress: asks for nothing");
      if (row.finalProgress > kMostInAWeek)
        place.Error("finalProgress: asks for more than can be had");
    });
[[maybe_unused]] static const bool taskSkinsChecked = CheckTable<MediumEventsSkin>(
    kSkinTable, [](const MediumEventsSkin& skin, const ReadContext& place) {
      for (const std::string& color : {skin.foreColor, skin.shadowColor, skin.bgColor})
        if (!ReadHexColor(color)) place.Error("\"" + color + "\" is no colour like FFC84A");
    });

static void PostTasks(const char* key) { KaltoEventManager::Instance()->PostNotify(key); }

void MediumEventsManager::OnCreate() { skinList = ReadTable<MediumEventsSkin>(kSkinTable); }
void MediumEventsManager::OnStart() {  // rewards are known by then
  onlineData = OnlineMediumEventsData::Create(OnlineParameter::GetMediumEventsData());
  const auto rows = ReadTable<MediumEventsRow>(kTaskTable);
  int number = 0;
  for (const OnlineMediumEventsData::Event& event : onlineData.events) {
    ++number;
    const auto row = std::ranges::find(rows, event.taskId, &MediumEventsRow::eventId);
    if (row == rows.end()) continue;
    MediumEventsData& data = events.emplace_back(*row, event.text, event.target, onlineData.Days());
    data.AddRewardData(event.rewards, true);
    data.AddRewardData(event.replaceRewards, false);
    data.statisticsId = fmt::format("mission_{}_complete", number);
  }
  SortEvents();
}
void MediumEventsManager::SortEvents() {
  std::stable_sort(events.begin(), events.end(), [](const auto& a, const auto& b) {
    const auto place = [](const MediumEventsData& event) {
      return std::pair(event.HasRewarded(), event.finalProgress);
    };
    return place(a) < place(b);
  });
}

bool MediumEventsManager::IsEnable() const {
  return !npsManager::IsActive() && onlineData.IsEnable() && !events.empty();
}
bool MediumEventsManager::IsCanReward() const {
  return std::any_of(events.begin(), events.end(), [](const MediumEventsData& event) {
    return event.IsComplete() && !event.HasRewarded();
  });
}
const MediumEventsSkin* MediumEventsManager::GetSkinData(MediumEventsType type) const {
  const auto skin = std::find_if(skinList.begin(), skinList.end(),
                                 [=](const auto& s) { return s.eventsType == type; });
  return skin == skinList.end() ? nullptr : &*skin;
}

void MediumEventsManager::UpdateEventProgress(MediumEventsType eventType, int value,
                                              bool needSave) {
  if (value <= 0) return;
  bool isCounted = false;
  for (MediumEventsData& event : events)
    if (event.mediumEventsType == eventType) {
      event.UpdateEventProgress(value);
      isCounted = true;
    }
  if (!isCounted) return;
  if (needSave) Cloud::Provider().Storage.Save();
  PostTasks(MediumEventsKey::DATA_CHANGE);
}

void MediumEventsManager::DoReward(MediumEventsData* data) {
  if (!data || !data->RewardGift()) return;
  SortEvents();
  PostTasks(MediumEventsKey::DATA_CHANGE);
  PostTasks(MediumEventsKey::HIDE_MAIN_UI);
}

// ---- it opens by itself

bool MediumEventsManager::IsCanPush(bool needSave) {
  const int today = EventTimer::GetCurrentLocalDays();
  if (!IsEnable() || SettingsStore::GetInt(kPushDay, 0) >= today) return false;
  if (!needSave) return true;
  SettingsStore::SetInt(kPushDay, today);
  SettingsStore::Save();
  return true;
}
Routine MediumEventsManager::OnZooTransitionPush() {
  if (IsCanPush(true))
    PostTasks(MediumEventsKey::SHOW_MAIN_UI);
  else
    UIPopupManager::Instance()->ContinuePopupExecute();
  co_return;
}

}  // namespace game
