#pragma once
#include "game/store/PaymentBase.h"

namespace game {

// The global edition's delivery.
class PaymentGlobal : public PaymentBase {
  COMPONENT(PaymentGlobal, PaymentBase)
 public:
  bool PurchaseSuccess(const std::string& purchaseId, PayType payType, const ProductData& data,
                       const std::string& sourceType, OfferPackType packType) override;
};

}  // namespace game
