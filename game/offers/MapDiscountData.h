#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/run/Area.h"

namespace game {

// An area that can be had for less: a row of "Kalto/Config/MapDiscountData".
struct MapDiscountData {
  std::string purchaseId;
  bool isEnableShow = false;  // the player can still buy it here
  Area mapType = Area::None;
  int priority = 0;  // smaller ones come first
  std::string mapNameKey, mapImagePath;
  std::string originalPurchaseId;  // the same at its full price
};
RECORD(MapDiscountData, purchaseId, isEnableShow, mapType, priority, mapNameKey, mapImagePath,
       originalPurchaseId)

// When areas are sold for less: the block "Map_Discount_Data".
class OnlineMapDiscountData : public OnlineDataBase {
 public:
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsMapDiscountDisable() const { return mapDiscountDisable.IsEnable(); }

  float discountDurationHour = 24;        // that one lasts
  float payNextPushDurHour = 168;         // until the next after a purchase
  float noPayNextTriggerDurHour = 72;     // until the player can earn another
  OnlineTimeDataBase mapDiscountDisable;  // none begins meanwhile
};

}  // namespace game
