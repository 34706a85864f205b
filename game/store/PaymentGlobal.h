#pragma once
#include "game/store/PaymentBase.h"

namespace game {

// The global edition's delivery.
class PaymentGlobal : public PaymentBase {
  COMPONENT(PaymentGlobal, PaymentBase)
};

}  // namespace game
