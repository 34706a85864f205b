#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/store/PaymentBase.h"

namespace game {

struct KaltoNxoProductData;

// Everything that is sold for real money.
class PaymentManager : public Singleton<PaymentManager> {
  COMPONENT(PaymentManager, Singleton<PaymentManager>)
 public:
  static bool InPlayingPurchase();  // the player is paying
  void QueryLossOrder();            // what was paid and not delivered
  static bool IsAnimal(const std::string& purchaseId);
  static bool IsCashCow(const std::string& purchaseId);
  static bool IsLuckyLamb(const std::string& purchaseId);
  static bool IsReviveBird(const std::string& purchaseId);
  static bool IsMissionMule(const std::string& purchaseId);
  static bool IsSmallTour(const std::string& purchaseId);  // packs of coins
  static bool IsMediumTour(const std::string& purchaseId);
  static bool IsLargeTour(const std::string& purchaseId);
  static bool IsUnlockArea(const std::string& purchaseId) {
    return purchaseId.find("unlock_area_") != std::string::npos;
  }
  static bool IsUnlockAreaCombination(const std::string& purchaseId) {
    return purchaseId.find("unlock_area_combination") != std::string::npos;
  }
  const KaltoNxoProductData* GetProductData(const std::string& purchaseId) const;  // null: unknown
  void RestorePurchase();
  std::string PriceOf(const std::string& purchaseId) const;  // as the shop writes it: "$1.99"
  void Purchase(const std::string& purchaseId);
  void StartIAPCruise(int passengerCount, int cruiseLevel, bool saleCruise);

 private:
  std::vector<Ref<PaymentBase>> paymentList;  // one an edition
};

}  // namespace game
