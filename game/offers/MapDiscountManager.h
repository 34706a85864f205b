#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/offers/MapDiscountData.h"

namespace game {

// Sells locked areas for half the price, for a time. Players earn it: in the shop they ask for the
// video of an area that no pack sells, watch it, and find the offer when they leave the shop. One
// that ended unbought can be earned again after some days; after a purchase it comes back by
// itself, with the return from a run.
class MapDiscountManager : public Singleton<MapDiscountManager> {
  COMPONENT(MapDiscountManager, Singleton<MapDiscountManager>)
 public:
  // ---- the way to it: each step counts only after the one before
  bool isShopEnter = false;
  void SetWantMapName(const std::string& area);
  void SetIsUnlockMap(Area area);  // its video was asked for
  void SetIsEnterKT();             // the players' forum has opened
  void SetIsPlayKTVideo();         // and plays it
  void StartDicount();             // the shop has closed
  void ClearData();                // the steps are forgotten, but not that the video was seen

  // ---- what happens elsewhere
  void DiscountPaySuccess(const std::string& purchaseId);  // something was bought, perhaps from it
  void UpdateMapDiscountData();                            // areas were reached
  void UpdateDiscountAreaState();                          // packs sell others now
  Routine PopupDiscountMainUI();                           // what has begun, or begins on a return

  // ---- for the screens
  bool IsDiscounting() const { return isDiscounting; }
  bool IsDiscountDuration() const;          // its time runs
  int GetRemainingTime() const;             // seconds
  bool IsAllRepeatUnlockDiscounts() const;  // nothing is left to sell
  void ShowMapDiscountMainUI();
  std::vector<MapDiscountData> GetOffered() const;  // the area that the player wants first
  int MapDiscount() const { return discount; }

  // ---- for debugging: seconds from now; the caller saves
  void DebugEndIn(int seconds);
  void DebugPayNextPushIn(int seconds);    // after a purchase
  void DebugNoPayNextPushIn(int seconds);  // after one that ended unbought

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  void Begin();  // a new one; the caller saves
  void Tick();   // once a second
  bool IsNoSaleMap(const std::string& area) const;
  bool IsPayNextPush() const;

  OnlineMapDiscountData online;
  std::vector<MapDiscountData> rows;
  std::vector<std::string> saleAreaList;  // areas that packs sell
  bool isUnlockMap = false, isEnterKT = false, isPlayKTVideo = false;
  bool isUnseen_ = false;  // the player does not know yet that it has begun
  int discount = 0;        // percent, as the icon says; the products' prices make it true

  static constexpr PersistenceType kType = PersistenceType::HighestAndLatest;
  CloudFloat discountCloudDuration{"mapDiscount_discountDuration", kType};  // seconds
  CloudBool isPayDiscountMap{"mapDiscount_isPayOverdue", kType};            // bought; it comes back
  CloudBool isNoPayDiscountMap{"mapDiscount_isNoPayOverdue", kType};        // ended unbought
  CloudBool isDiscounting{"mapDiscount_isOpenDiscount", kType};
  CloudBool isCanTrigger{"mapDiscount_isCanTrigger", true, kType};
  CloudString wantMapName{"mapDiscount_wantMapName", kType};
};

}  // namespace game
