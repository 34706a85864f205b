#pragma once
#include "game/core/Singleton.h"

namespace game {

// Delivers what only the Chinese editions sell.
class PaymentManagerChina : public Singleton<PaymentManagerChina> {
  COMPONENT(PaymentManagerChina, Singleton<PaymentManagerChina>)
};

}  // namespace game
