#include "game/ads_analytics/ABTestManager.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Random.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/platform/KaltoNxoAnalytics.h"

namespace game {

FIELDS(ABTestManager)

std::vector<std::string> ABTestManager::GetABTestGroupList() {
  return {"GroupA_Round7", "GroupB_Round7", "GroupC_Round7", "GroupD_Round7", "GroupE_Round7"};
}

void ABTestManager::OnCreate() {
  abtestData = OnlineABTestData::Create(OnlineDataBase::Parse(OnlineParameter::GetABTestData()));
  if (!abtestData) return;
  if (!abtestData->funLable.empty())
    for (const std::string& label : Split(abtestData->funLable, ','))
      funLabels.push_back(label == "iap"            ? FunLabelType::IAP
                          : label == "interstitial" ? FunLabelType::INTERSTITIAL
                          : label == "mission"      ? FunLabelType::MISSION
                                                    : FunLabelType::UNKNOWN);
  int sum = 0;
  // One that is no number is a group without players; the others keep their places.
  if (!abtestData->percentage.empty())
    for (const std::string& share : Split(abtestData->percentage, ','))
      percentages.push_back(sum += KaltoNumbersUtils::ToInt(share));
  currGroupName = GroupName();
}

std::string ABTestManager::GetFunLabel() const { return IsAvailable() ? abtestData->funLable : ""; }

void ABTestManager::SetABTestGroup() {
  if (!IsAvailable() || ABGroup().Value() > 0) return;
  randomValue = Random::Range(0, 100);
  const auto group = std::upper_bound(percentages.begin(), percentages.end(), randomValue);
  if (group == percentages.end()) return;
  ABGroup().SetValue(static_cast<int>(group - percentages.begin()) + 1);
  Cloud::Provider().Storage.Save();
  currGroupName = GroupName();
  if (!currGroupName.empty()) KaltoNxoAnalytics::onSetGACustomDimension02(currGroupName);
}

bool ABTestManager::IsSupportType(FunLabelType type) const {
  return std::find(funLabels.begin(), funLabels.end(), type) != funLabels.end();
}

std::string ABTestManager::GroupName() {
  const int group = ABGroup().Value();
  return group >= GroupA && group <= GroupE ? GetABTestGroupList()[static_cast<size_t>(group - 1)]
                                            : "";
}

}  // namespace game
