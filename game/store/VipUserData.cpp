#include "game/store/VipUserData.h"

#include <cmath>

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/CloudCurrency.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/store/PaymentManager.h"
#include "game/store/VipManager.h"

namespace game {

void VipUserData::SaveAndTell() {
  Cloud::Provider().Storage.SaveToDisk();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_VIP_REWARD_STATE);
}

void VipUserData::AddVipExp(const ProductData& data) {
  _currentVipExp += static_cast<float>(VipManager::Instance()->vipExpData.Paid(data.product));
  const float spent = _currentCostTotal.Value() + static_cast<float>(data.defaultPrice);
  _currentCostTotal = std::nearbyint(spent * 100) / 100;
  UpdateVipLevel();
  const std::string& id = data.product.productId;
  if (IsVipSwitchToShop && !_cbFirstVipToShopBuy && !PaymentManager::IsSubscribe(id)) {
    _cbFirstVipToShopBuy = true;
    Report("firstPurchaseFromVip", id);
  }
  SaveAndTell();
  LiveOpsManager::Instance()->RequestVipEventData();
}

void VipUserData::AddSharedVipExp(const ProductData& data, const std::string& name) {
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  AddVipExp(data);
  CloudCurrencyFloat(_currentVipExp.Key())
      .ShareAs(name, VipManager::Instance()->vipExpData.Paid(data.product));
  CloudCurrencyFloat(_currentCostTotal.Key()).ShareAs(name, data.defaultPrice);
}

void VipUserData::AddKTVipExp(int value) {
  if (value <= 0) return;
  AddDebugVipExp(KaltoLocalization::IsChinaChannel()
                     ? value
                     : VipManager::Instance()->vipExpData.GetVipExp(value / 100.0));
}
void VipUserData::AddDebugVipExp(double value) {
  _currentVipExp += static_cast<float>(value);
  UpdateVipLevel();
  SaveAndTell();
}

void VipUserData::UpdateVipLevel() {
  const int before = _vipLevel;
  int after = 0;
  for (VipData& level : VipManager::Instance()->GetVipDatas()) {
    if (!level.IsUnlockVip()) continue;
    after = level.vipLevel();
    _vipLevel = after;
    level.SetCoinNumberWhenUnlockedValue();
  }
  SwrveCustomUserProperty::UpdateUserProperty(SwrveUserProperty::VIP_LEVEL, after,
                                              PersistenceType::Highest);
  if (before < after) ReportLevel(before, after);
  Cloud::Provider().Storage.Save();
}

void VipUserData::ReportLevel(int before, int after) {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_HOME_VIP);
  Report("vipLevelReached", before, after);
  KTPlaySDKManager::Instance()->UpdateVipLevel(after);
  for (int level = std::max(before, 1); level <= after; ++level) {
    const std::string key = "vip_level_" + std::to_string(level);
    if (CustomAnalyticUtils::IsRecordAnalytic(key)) continue;
    CustomAnalyticUtils::RecordAnalytic(key);
    Report("vipLevelFirstReached", key);
  }
}

// ---- rewards

CloudBool& VipUserData::GetRewardStateData(const VipData& level) {
  return _rewardStateDict
      .try_emplace(level.vipId(), "VipUserData_" + level.vipId(), PersistenceType::Highest)
      .first->second;
}
bool VipUserData::IsVipRewarded(const VipData& level, bool ignoreHat) {
  return GetRewardStateData(level) && (ignoreHat || level.IsHatRewarded());
}
void VipUserData::ChangeRewardState(VipData& level, bool isReward) {
  level.DoReward();
  GetRewardStateData(level) = isReward;
}

}  // namespace game
