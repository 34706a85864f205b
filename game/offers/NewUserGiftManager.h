#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/offers/NewUserGiftItemInfo.h"

namespace game {

// Packs for new players. Each begins at a level of the player, and can be bought for some days.
// When the next one begins, those whose time is over come back. Stands beside a
// NewUserGiftButtonHomeUI, its icon.
class NewUserGiftManager : public KaltoSingleton<NewUserGiftManager> {
  COMPONENT(NewUserGiftManager, KaltoSingleton<NewUserGiftManager>)
 public:
  static constexpr const char* kProducts = "iap_sale_newuser_gift";  // begins their ids

  void ShowNewUserUI();
  const std::vector<NewUserGiftItemInfo*>& ActiveGift();  // looks which can be bought now
  const NewUserGiftItemInfo* PackOf(const std::string& purchaseId) const;  // null: there is none
  int GetRemainingTime() const;  // seconds, of the one that lasts longest; 0: there is none
  bool IsActiveActivity() const { return newUserGiftData.IsEnable(); }
  int PushCount() const { return pushCount; }
  // False: there is no such pack.
  bool OnNewUserPurchase(const std::string& purchaseId, const std::string& sourceType = "");

  // ---- for UIPopupManager
  bool IsCanPush();
  Routine OnZooTransition();
  void ResetPushCount();

 protected:
  void OnCreate() override;
  void OnStart() override { ActiveGift(); }

 private:
  void OnLevelReached();
  Routine ShowAfterNotices();

  OnlineDataBase newUserGiftData;
  int level = 11;              // of the player, from which each upgrade brings back packs
  int pushCount = 1;           // windows a day
  bool isActiveOther = false;  // packs whose time is over begin again
  NewUserGiftProperty packs;
  std::vector<NewUserGiftItemInfo*> giftItems;  // that can be bought now
};

}  // namespace game
