#include "game/store/OrderInquiryInterstitial.h"

#include "engine/scene/SceneObject.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(OrderInquiryInterstitial)
HANDLERS(OrderInquiryInterstitial, OnInquiry)

void OrderInquiryInterstitial::OnInquiry() {
  isAutoQueryLossOrder = false;
  PaymentManager::Instance()->QueryLossOrder();
  object()->SetActive(false);
}

}  // namespace game
