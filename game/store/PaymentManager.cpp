#include "game/store/PaymentManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PaymentManager, paymentList)

const KaltoNxoProductData* PaymentManager::GetProductData(const std::string&) const {
  NotBuilt("PaymentManager::GetProductData");
  return nullptr;
}
bool PaymentManager::IsAnimal(const std::string&) {
  NotBuilt("PaymentManager::IsAnimal");
  return false;
}
bool PaymentManager::IsCashCow(const std::string&) {
  NotBuilt("PaymentManager::IsCashCow");
  return false;
}
bool PaymentManager::IsLuckyLamb(const std::string&) {
  NotBuilt("PaymentManager::IsLuckyLamb");
  return false;
}
bool PaymentManager::IsReviveBird(const std::string&) {
  NotBuilt("PaymentManager::IsReviveBird");
  return false;
}
bool PaymentManager::IsMissionMule(const std::string&) {
  NotBuilt("PaymentManager::IsMissionMule");
  return false;
}
bool PaymentManager::IsSmallTour(const std::string&) {
  NotBuilt("PaymentManager::IsSmallTour");
  return false;
}
bool PaymentManager::IsMediumTour(const std::string&) {
  NotBuilt("PaymentManager::IsMediumTour");
  return false;
}
bool PaymentManager::IsLargeTour(const std::string&) {
  NotBuilt("PaymentManager::IsLargeTour");
  return false;
}
void PaymentManager::RestorePurchase() { NotBuilt("PaymentManager::RestorePurchase"); }

bool PaymentManager::InPlayingPurchase() {
  engine::NotBuilt("PaymentManager::InPlayingPurchase");
  return {};
}
void PaymentManager::QueryLossOrder() { engine::NotBuilt("PaymentManager::QueryLossOrder"); }

std::string PaymentManager::PriceOf(const std::string&) const {
  engine::NotBuilt("PaymentManager::PriceOf");
  return {};
}
void PaymentManager::Purchase(const std::string&) { engine::NotBuilt("PaymentManager::Purchase"); }

void PaymentManager::StartIAPCruise(int, int, bool) {
  engine::NotBuilt("PaymentManager::StartIAPCruise");
}

}  // namespace game
