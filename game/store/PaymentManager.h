#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/store/PaymentBase.h"

namespace game {

// Everything that is sold for real money.
class PaymentManager : public Singleton<PaymentManager> {
  COMPONENT(PaymentManager, Singleton<PaymentManager>)
 public:
  static bool IsAnimal(const std::string& purchaseId);

 private:
  std::vector<Ref<PaymentBase>> paymentList;  // one an edition
};

}  // namespace game
