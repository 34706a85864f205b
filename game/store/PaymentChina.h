#pragma once
#include "game/store/PaymentBase.h"

namespace game {

// The delivery of the Chinese editions.
class PaymentChina : public PaymentBase {
  COMPONENT(PaymentChina, PaymentBase)
 public:
  bool PurchaseSuccess(const std::string& purchaseId, PayType payType, const ProductData& data,
                       const std::string& sourceType, OfferPackType packType) override;
  void PurchaseCallbackTips(PayEvent status) override;
};

}  // namespace game
