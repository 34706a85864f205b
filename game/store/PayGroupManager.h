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
  int QuickWays() const;           // how many of those the phone has
  // ---- coins on top, in percent
  int GetExtraCoinsValue() const;  // as the publisher grants them
  int GetQuickRadio() const;       // for quick payments, where text messages compete with them
  int GetBonus() const;            // the publisher's, or else those for quick payments
  // What the quick button of a product promises; 0: nothing.
  int GetBonus(const ProductData& product) const;

 protected:
  void OnCreate() override;

 private:
  std::vector<PayType> listPayType;  // that this phone offers
  bool _thirdPayEnable = false;      // others beside text messages
};

}  // namespace game
