#include "game/events/SpecialEventMissionData.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "engine/core/Numbers.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationGetUI.h"
#include "game/airships/DecorationManager.h"
#include "game/core/ConfigTable.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_MissionCtr.h"
#include "game/zoo/ZooManager.h"

namespace game {
namespace {

constexpr PersistenceType kMerge = PersistenceType::HighestAndLatest;

std::string MissionKey(const std::string& day, const std::string& cell, const std::string& value) {
  return "Christmas_Day" + day + Split(cell, '_')[0] + value;
}

int Number(const std::vector<std::string>& parts, size_t at, const ReadContext& place) {
  const std::string text = at < parts.size() ? parts[at] : "";
  const int value = Parse<int>(text).value_or(0);
  if (value <= 0) place.Error(fmt::format("\"{}\" is no number above 0", text));
  return value;
}

int IncomeOfCruise() {
  const auto zoo = ZooManager::Instance();
  return zoo->GetFamilyCount(zoo->GetPassengerCount()) * zoo->GetTotalTicketCost(true);
}

}  // namespace

SpecialEventMissionData::SpecialEventMissionData(const std::string& day, const std::string& cell,
                                                 const SpecialEvent_MissionCtr& tables,
                                                 const ReadContext& place)
    : dayID(day),
      currentMissionValue(MissionKey(day, cell, "CurrentValue"), kMerge),
      targetMissionValue(MissionKey(day, cell, "TargetValue"), kMerge),
      isFinish(MissionKey(day, cell, "isFinish"), kMerge),
      isGetReward(MissionKey(day, cell, "isGetReward"), kMerge) {
  const std::vector<std::string> parts = Split(cell, '_');
  missionID = parts[0];
  const auto* type = parts.size() > 1 ? tables.GetMissionTypeData(parts[1]) : nullptr;
  if (!type) {
    place.Error("no type of missions: " + cell);
    return;
  }
  static_cast<SpecialEventMissionTypeData&>(*this) = *type;
  size_t at = 2;
  if (missionType == SpecialEventMissionType::CollectCoin) cruises_ = Number(parts, at++, place);
  targetValue = Number(parts, at++, place);
  if (missionType == SpecialEventMissionType::Login && targetValue > 1 &&
      calculationType == SpecialEventMissionCalculationType::Today)
    place.Error("nobody comes on more than one day a day: " + cell);
  const int most = missionType == SpecialEventMissionType::Run ? 150'000 : 300;  // of an event
  if (targetValue <= 0 || targetValue > most) place.Error("nobody does that in an event: " + cell);
  for (const std::string& entry : Split(at < parts.size() ? parts[at] : "", '|')) {
    const std::vector<std::string> reward = Split(entry, '=');
    const auto* known = tables.GetRewardData(reward[0]);
    if (!known) {
      place.Error("no reward of missions: " + entry);
      continue;
    }
    rewardDatas.push_back(*known);
    rewardDatas.back().rewardValue = Number(reward, 1, place);
  }
}

void SpecialEventMissionData::Init() {
  if (cruises_ > 0) targetValue += cruises_ * IncomeOfCruise();
  if (isFinish && targetMissionValue > 0) targetValue = targetMissionValue;  // as it was then
  if (missionType == SpecialEventMissionType::Lasso) {
    // It stays as it was when the mission was first seen.
    CloudInt target(MissionKey(dayID, missionID, missionPropID + "TargetValue"), kMerge);
    if (target == 0) target = GetLassoTargetValue();
    targetValue = target;
  }
}

void SpecialEventMissionData::TakeOver(const std::string& day) {
  const auto take = [&](auto& value, const char* name) {
    value = std::decay_t<decltype(value)>(MissionKey(day, missionID, name), kMerge).Value();
  };
  take(currentMissionValue, "CurrentValue");
  take(targetMissionValue, "TargetValue");
  take(isFinish, "isFinish");
  take(isGetReward, "isGetReward");
}

int SpecialEventMissionData::GetLassoTargetValue() const {
  constexpr int kOwned = 6, kTries = 3;
  const auto lassos = LassoManager::Instance();
  const LassoData* lasso = lassos->GetLassoData(missionPropID);
  if (!lasso) return 0;
  if (lasso->IsUnlockLasso()) return kOwned;
  const int left = lasso->lassoLocalData->TriesLeft();
  if (lassos->IsHasVideo()) return left + lasso->videoExchangeTimes;
  const auto& prices = lasso->coinExchangeTimesDatas;
  return prices.empty() ? kTries : left + prices[0].tryTimes;
}

// ---- progress

int SpecialEventMissionData::GetMissionCurrentValue() const {
  return std::min(currentMissionValue.Value(), targetValue);
}
void SpecialEventMissionData::SetProgress(int value) {
  currentMissionValue = std::min(value, targetValue);
  isFinish = currentMissionValue >= targetValue;
  if (isFinish && targetMissionValue == 0) targetMissionValue = targetValue;
}
void SpecialEventMissionData::UpdateGameData(int value) {
  if (missionType == SpecialEventMissionType::Lasso &&
      LassoManager::Instance()->curLassoId.Value() != missionPropID)
    return;
  SetProgress(currentMissionValue + value);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_SPECIAL_EVENT_MISSION_GET_STATE);
}
void SpecialEventMissionData::CarryOver(int value) {
  if (calculationType == SpecialEventMissionCalculationType::Cumulative && currentMissionValue == 0)
    SetProgress(value);
}
void SpecialEventMissionData::ClearGameData() {
  if (calculationType == SpecialEventMissionCalculationType::Today && !isFinish)
    currentMissionValue = 0;
}

std::string SpecialEventMissionData::GetMissionDescribe() const {
  if (missionType != SpecialEventMissionType::Lasso)
    return FormatTerm(missionDescribeKey, {targetValue});
  const LassoData* lasso = LassoManager::Instance()->GetLassoData(missionPropID);
  return lasso ? FormatTerm(missionDescribeKey, {Localisation::Term(lasso->lassoName), targetValue})
               : "";
}

// ---- the reward

DecorationData* SpecialEventMissionRewardData::Decoration() const {
  if (rewardType != SpecialEventMissionRewardType::Decoration) return nullptr;
  return DecorationManager::Instance()->GetDecoration(wholeDataID + "_" + decorationID);
}

bool SpecialEventMissionData::AddReward() {
  if (!CanGetReward()) return false;
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  const auto decorations = DecorationManager::Instance();
  for (const SpecialEventMissionRewardData& reward : rewardDatas) {
    if (reward.rewardType == SpecialEventMissionRewardType::Gift) {
      if (const auto event = SpecialEventManager::Instance()->activeEvent)
        event->EarnTokens(reward.rewardValue);
      isGetReward = true;
    } else if (DecorationData* decoration = reward.Decoration()) {
      if (DecorationGetUI* screen = decorations->GetUI()) {
        screen->Show();
        screen->RefreshView(decoration);
      }
      decorations->UnlockDecoration(decoration);
      isGetReward = true;
    }
  }
  Cloud::Provider().Storage.Save();
  if (!isGetReward) return false;
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_SPECIAL_EVENT_MISSION_GET_STATE);
  const char* season = SpecialEventManager::Instance()->SeasonWord();
  if (*season) Report("seasonMissionDone", season, reported);
  return true;
}

}  // namespace game
