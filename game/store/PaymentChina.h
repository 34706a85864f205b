#pragma once
#include "game/store/PaymentBase.h"

namespace game {

// The delivery of the Chinese editions.
class PaymentChina : public PaymentBase {
  COMPONENT(PaymentChina, PaymentBase)
};

}  // namespace game
