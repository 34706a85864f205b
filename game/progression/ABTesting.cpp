#include "game/progression/ABTesting.h"

#include "engine/app/RemoteSettings.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/save/Cloud.h"
#include "game/progression/NpsAbtestConstants.h"
#include "game/progression/OnlineNpsData.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(ABTesting, NPSLegacyProgressionUpgrades, cheaperUnifiedUpgradeCostScale)

namespace {

constexpr const char* kNoGroup = "999";
constexpr int kSixHours = 6 * 3600;

}  // namespace

void ABTesting::OnStart() {
  ReadRemoteSettings();
  RemoteSettings::OnUpdated(this, [this] { ReadRemoteSettings(); });
  RemoteSettings::ForceUpdate();
}

void ABTesting::ReadRemoteSettings() {
  missionRefreshTimer = RemoteSettings::GetInt("MissionRefreshTimer", kSixHours);
}

const ABTestData& ABTesting::abTestData() {
  if (!_abTestData) _abTestData.emplace();
  return *_abTestData;
}

std::string ABTesting::GetNpsLogicAbTestGroupId() {
  InitGroupData(NpsAbtestConstants::TEST_NAME);
  return AbTestgroupId().Value();
}

void ABTesting::InitGroupData(const std::string& funcPoint) {
  if (isGrouped) return;
  if (AbTestgroupId().Value().empty()) {
    const ABTestGroupData* drawn = nullptr;
    OnlineNpsData& online = npsManager::onlineNpsData();
    if (KaltoGameUtils::IsNewUser() && funcPoint == NpsAbtestConstants::TEST_NAME &&
        online.IsEnable())
      drawn = abTestData().GetABTestGroupData(funcPoint, online.GetRandomGroupName());
    AbTestgroupId().SetValue(drawn && !drawn->IsEmpey() ? drawn->groupId() : kNoGroup);
    Cloud::Provider().Storage.Save();
  }
  const ABTestGroupData* group =
      abTestData().GetABTestGroupData(funcPoint, AbTestgroupId().Value());
  _activeGroupData = group && !group->IsEmpey() ? group : nullptr;
  isGrouped = true;
}

bool ABTesting::IsFunctionEnable(const std::string& funcPoint, const std::string& funcName) {
  InitGroupData(funcPoint);
  return _activeGroupData && _activeGroupData->IsFunctionEnable(funcPoint, funcName);
}

bool ABTesting::Decide(std::optional<CloudInt>& decision, const char* key, If wanted,
                       const char* function) {
  if (!decision) decision.emplace(key, -1, -1, PersistenceType::Latest, true);
  if (decision->Value() < 0) {
    const bool has = IsFunctionEnable(NpsAbtestConstants::TEST_NAME, function);
    decision->SetValue(has == (wanted == If::Has) ? 1 : 0);
    Cloud::Provider().Storage.Save();
  }
  return decision->Value() == 1;
}

bool ABTesting::IsInNpsTest() {
  return Decide(_npsTestGroup, "npsTestGroup", If::Has, NpsAbtestConstants::NPS);
}
bool ABTesting::DisableBoostedRun() {
  return Decide(_abDisableBoostedRun, "abDisableBoostedRun", If::Lacks,
                NpsAbtestConstants::NSP_BOOST);
}
bool ABTesting::UnifiedUpgradeCost() {
  return Decide(_abUnifiedUpgradeCost, "abUnifiedUpgradeCost", If::Has,
                NpsAbtestConstants::NPS_UNIFIED_UPGRADE);
}
bool ABTesting::CheaperUnifiedUpgradeCost() {
  return Decide(_abCheaperUnifiedUpgradeCost, "abCheaperUnifiedUpgradeCost", If::Has,
                NpsAbtestConstants::NPS_CHEAPER_UNIFIED_UPGRADE);
}
bool ABTesting::NPSLegacyProgression() {
  return Decide(_abNPSLegacyProgression, "abNPSLegacyProgression", If::Has,
                NpsAbtestConstants::NSP_LEGACY);
}

}  // namespace game
