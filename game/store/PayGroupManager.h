#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"

namespace game {

struct ProductData;

// The ways to pay in the Chinese editions.
class PayGroupManager : public KaltoSingleton<PayGroupManager> {
  COMPONENT(PayGroupManager, KaltoSingleton<PayGroupManager>)
 public:
  bool IsSupportPayType(PayType type) const;
  bool IsSupportQuickPay() const;  // any but text messages
  int QuickWays() const;           // of those, as the phone has them
  // ---- coins on top, in percent
  int GetExtraCoinsValue() const;  // as the publisher grants them
  int GetQuickRadio() const;       // where people might pay by text message, so that they don't
  int GetBonus() const;            // that one, or else the other
  // What the quick button of a product promises; 0: nothing.
  int GetBonus(const ProductData& product) const;

 protected:
  void OnCreate() override;

 private:
  std::vector<PayType> listPayType;  // that this phone offers
  bool _thirdPayEnable = false;      // others beside text messages
};

}  // namespace game
