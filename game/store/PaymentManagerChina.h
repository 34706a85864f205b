#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/store/ProductKinds.h"

namespace game {

// Delivers what only the Chinese editions sell.
class PaymentManagerChina : public Singleton<PaymentManagerChina>, public ProductKinds {
  COMPONENT(PaymentManagerChina, Singleton<PaymentManagerChina>)
 public:
  static bool IsGift(Id id) { return Has(id, "iap_gifts"); }
  // ---- in place of a video
  static bool IsOpenDoor(Id id) { return Has(id, "open_door"); }
  static bool IsRefreshMission(Id id) { return Has(id, "refresh_mission"); }
  static bool IsReplaceMission(Id id) { return Has(id, "replace_mission"); }
  static bool IsRevive(Id id) { return Has(id, "revive"); }
  static bool IsDoubleCoin(Id id) { return Has(id, "double_coin"); }
  // ---- the next stop of the map
  static bool IsUnlockMap(Id id) { return Has(id, "unlock_map"); }
  static bool IsUnlockMapPoint(Id id) { return Has(id, "unlock_map_point"); }

  bool PurchaseSuccess(const std::string& purchaseId, PayType payType,
                       const std::string& sourceType);
  static int GetRadio();  // percent of a pack's coins that are paid
};

}  // namespace game
