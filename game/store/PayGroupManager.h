#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

// The ways to pay in the Chinese editions.
class PayGroupManager : public KaltoSingleton<PayGroupManager> {
  COMPONENT(PayGroupManager, KaltoSingleton<PayGroupManager>)
 public:
  bool IsSupportPayType(PayType type) const;
  bool IsSupportQuickPay() const;  // any but text messages
  int GetExtraCoinsValue() const;  // percent of coins on top, as the publisher grants them
  int GetQuickRadio() const;       // the same for those who do not pay by text message

 protected:
  void OnCreate() override;

 private:
  std::vector<PayType> listPayType;  // that this phone offers
  bool _thirdPayEnable = false;      // others beside text messages
};

}  // namespace game
