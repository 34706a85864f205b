// How babies come faster for some hours. A pair remembers up to when it has gained its time, so it
// also gains what passed while nobody looked, once.
#include <algorithm>

#include "game/core/ConfigTable.h"
#include "game/core/EventTimer.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/live_events/SpeedBreeding.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/UIController.h"
#include "game/zoo/BreedingManager.h"

namespace game {

static BreedingData& Pen() { return BreedingManager::Instance()->breedingData; }

float MiniDailyEventManager::QuickenPercentage() const {
  const float rate = KaltoNumbersUtils::ToFloat(breeding.Text("quickenTimePercentage"), 1);
  return rate < 1 ? 1 + std::max(rate, 0.0f) : rate;
}

// ---- rows that tell of it

static Transform* FindOnScreen(const std::string& path) {
  return UIController::Instance()->uiAnim->transform()->Find(path);
}
// After a run, with one place or two, and on the zoo's card.
static SpeedBreeding* PlaceView(int row) {
  static const std::string full = "BreedingManagerUI/endGameBreedingUI/PenFullUI/",
                           card =
                               "Zoo/info/InfoViewBreedingEnclosure/body/Breeeding/"
                               "BreedingPanelOpt(Clone)/BreedingInProgressRoot_";
  static const struct {
    std::string view, parent;
  } kRows[] = {{"BreedingSliderSingle", full + "SinglePenFullPanel"},
               {"BreedingSlider", full + "PenFullPanel/BreedingItem0"},
               {"BreedingSlider", full + "PenFullPanel/Breedingitem1"},
               {"BreedingSliderShip", card + "0/progressInfo"},
               {"BreedingSliderShip", card + "1/progressInfo"}};
  Transform* parent = FindOnScreen(kRows[row].parent);
  SceneObject* view =
      parent ? GamePrefabsLoader::LoadUiPrefabs("MiniDailyEvent/" + kRows[row].view, parent)
             : nullptr;
  return view ? view->Get<SpeedBreeding>() : nullptr;
}

// ---- what is saved: "1733000000&1733040000&zebra0,..."

std::vector<MiniDailyEventManager::TimeFlagStruct> MiniDailyEventManager::TimeFlags() {
  std::vector<TimeFlagStruct> flags;
  for (const std::string& entry : Split(activeBreedId, ','))
    if (const auto parts = Split(entry, '&'); parts.size() == 3)
      flags.push_back(
          {KaltoNumbersUtils::ToInt(parts[0]), KaltoNumbersUtils::ToInt(parts[1]), parts[2]});
  return flags;
}
void MiniDailyEventManager::KeepTimeFlags(const std::vector<TimeFlagStruct>& flags) {
  std::string text;
  for (const TimeFlagStruct& flag : flags) {
    const auto& places = Pen().activeBreedList();
    const bool breeds = std::any_of(places.begin(), places.end(), [&](const auto& place) {
      return place.activeBreedVariant && place.activeBreedVariant->id == flag.breedId;
    });
    if (breeds && flag.offlineTime < flag.endTime)
      text += fmt::format("{}{}&{}&{}", text.empty() ? "" : ",", flag.offlineTime, flag.endTime,
                          flag.breedId);
  }
  activeBreedId = text;
}

void MiniDailyEventManager::SaveTimeFlags(const std::string& breedId) {
  const int end = breeding.GetOpenEventEndTime();
  if (end == 0) return;
  std::vector<TimeFlagStruct> flags = TimeFlags();
  std::erase_if(flags, [&](const auto& flag) { return flag.breedId == breedId; });
  flags.push_back({EventTimer::GetCurrTime(), end, breedId});
  KeepTimeFlags(flags);
}

// ---- time is gained

void MiniDailyEventManager::Quicken(int breedingIndex) {
  BreedingItemData* place = Pen().GetBreedingItem(breedingIndex);
  if (!place || !place->IsOpen() || !place->activeBreedVariant) return;
  std::vector<TimeFlagStruct> flags = TimeFlags();
  for (TimeFlagStruct& flag : flags) {
    const int until = std::min(EventTimer::GetCurrTime(), flag.endTime);
    if (flag.breedId != place->activeBreedVariant->id || until <= flag.offlineTime) continue;
    float& gained = quickenTime.at(static_cast<size_t>(breedingIndex));
    gained += (QuickenPercentage() - 1) * static_cast<float>(until - flag.offlineTime);
    const int seconds = static_cast<int>(gained);
    gained -= static_cast<float>(seconds);
    flag.offlineTime = until;
    KeepTimeFlags(flags);
    if (seconds > 0) place->ReduceTime(place->GetBreedingPassTime() + seconds);  // and saves
    return;
  }
}

void MiniDailyEventManager::UpdateTimeFlagsData() {
  for (int place = 0; place < static_cast<int>(quickenTime.size()); ++place) Quicken(place);
  const bool isOpen = breeding.IsOpenEvent() && QuickenPercentage() > 1;
  if (isOpen && !speedIconBreedShipObj)
    if (Transform* pen = FindOnScreen("Zoo/info/InfoViewBreedingEnclosure/body/BreedingInactive"))
      speedIconBreedShipObj =
          GamePrefabsLoader::LoadUiPrefabs("MiniDailyEvent/speedBreedShip", pen);
  if (speedIconBreedShipObj) speedIconBreedShipObj->SetActive(isOpen);
}

void MiniDailyEventManager::UpdateQuickenTime(int breedingIndex, float sliderPercentage,
                                              const std::string& time, bool isInShip) {
  const AnimalVariantMetaBase* breeds = Pen().GetActiveBreedVariant(breedingIndex);
  const bool isOn = breeds && breeding.IsOpenEvent() && QuickenPercentage() > 1;
  if (isOn) {
    const std::vector<TimeFlagStruct> flags = TimeFlags();
    if (std::none_of(flags.begin(), flags.end(),
                     [&](const auto& flag) { return flag.breedId == breeds->id; }))
      SaveTimeFlags(breeds->id);  // it has begun before the event
    Quicken(breedingIndex);
  }
  const bool hasMore = Pen().GetBreedCountMax() > 1;
  const int row = isInShip ? 3 + breedingIndex : hasMore ? 1 + breedingIndex : 0;
  Ref<SpeedBreeding>& view = speedViews.at(static_cast<size_t>(row));
  if (isOn && !view) view = PlaceView(row);
  if (!view) return;
  view->object()->SetActive(isOn);
  if (isOn) view->Show(sliderPercentage, time);
}

}  // namespace game
