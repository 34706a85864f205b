#include "game/offers/NewUserManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(NewUserManager)

bool NewUserManager::OnPurchaseCallback(const std::string&, PayType, const ProductData&,
                                        const std::string&) {
  NotBuilt("NewUserManager::OnPurchaseCallback");
  return false;
}

bool NewUserManager::IsShowNewUserBtn() const {
  engine::NotBuilt("NewUserManager::IsShowNewUserBtn");
  return {};
}

bool NewUserManager::IsShowInterstitial() {
  engine::NotBuilt("NewUserManager::IsShowInterstitial");
  return {};
}

}  // namespace game
