#include "game/store/PaymentManagerChina.h"

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/offers/GiftManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/UnlockMapManager.h"
#include "game/store/AdToIAP_Bar.h"
#include "game/store/AdToIAP_DoubleCoins.h"
#include "game/store/AdToIAP_RefreshMission.h"
#include "game/store/AdToIAP_ReplaceMission.h"
#include "game/store/AdToIAP_Revive.h"
#include "game/store/AdToIAP_Ticket.h"
#include "game/store/PayGroupManager.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(PaymentManagerChina)

static void NotifyShop(const char* key) { KaltoEventManager::Instance()->PostNotify(key); }

int PaymentManagerChina::GetRadio() { return 100 + PayGroupManager::Instance()->GetBonus(); }

bool PaymentManagerChina::PurchaseSuccess(const std::string& id, PayType,
                                          const std::string& sourceType) {
  const ProductData* data = PaymentManager::Instance()->GetProductData(id);
  if (!data) return false;
  const int radio = GetRadio();
  bool isGiven = true;
  if (IsGift(id)) {
    isGiven = GiftManager::Instance()->PurchaseSuccess(id, radio);
  } else if (IsOpenDoor(id)) {
    isGiven = AdToIAP_Ticket::Instance()->OnIapCallBack();
  } else if (IsRefreshMission(id)) {
    isGiven = AdToIAP_RefreshMission::Instance()->OnIapCallBack();
  } else if (IsReplaceMission(id)) {
    isGiven = AdToIAP_ReplaceMission::Instance()->OnIapCallBack();
  } else if (IsRevive(id)) {
    isGiven = AdToIAP_Revive::Instance()->OnIapCallBack();
  } else if (IsDoubleCoin(id)) {
    isGiven = AdToIAP_DoubleCoins::Instance()->OnIapCallBack();
  } else if (IsUnlockMap(id)) {
    // Away from the map, on the other airship, or at the last stop, the player keeps it for later.
    if (!UnlockMapManager::Instance()->UpgradeShip()) {
      UnlockAreaManager::Instance()->AddUnlockPoint(1);
      AdToIAP_Bar::TellHeld(id);
    }
    NotifyShop(KaltoEventKey::REFRESH_UNLOCK_MAP);
  } else if (IsUnlockArea(id)) {
    isGiven = UnlockAreaManager::Instance()->PurchaseSuccess(id);
    NotifyShop(KaltoEventKey::REFRESH_GIFT_HOME_BTN);
    NotifyShop(KaltoEventKey::REFRESH_UNLOCK_MAP);
  } else {
    const auto economy = EconomyManager::Instance();
    const int tour = economy->GetCoinPackValue(id), coins = tour > 0 ? tour : data->product.coin;
    economy->EarnMoney(static_cast<int>(int64_t{radio} * coins / 100), sourceType, id, true, true);
    Report("productLevel", "Level_Coin" + std::to_string(coins), CustomAnalyticUtils::GetLevel());
    isGiven = coins > 0;
  }
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOP_REFRESH, KaltoAny(data->product));
  Cloud::Provider().Storage.Save();
  return isGiven;
}

}  // namespace game
