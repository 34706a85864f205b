#pragma once
#include "game/core/Singleton.h"

namespace game {

// The ways to pay in the Chinese editions.
class PayGroupManager : public KaltoSingleton<PayGroupManager> {
  COMPONENT(PayGroupManager, KaltoSingleton<PayGroupManager>)
 public:
  int GetExtraCoinsValue() const;  // percent of coins on top, as the publisher grants them
  int GetQuickRadio() const;       // the same for those who do not pay by text message
};

}  // namespace game
