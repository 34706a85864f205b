#include "game/store/PaymentManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(PaymentManager, paymentList)

bool PaymentManager::IsAnimal(const std::string&) {
  NotBuilt("PaymentManager::IsAnimal");
  return false;
}

}  // namespace game
