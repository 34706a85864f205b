#include "game/store/OrderInquiryInterstitial.h"

#include "engine/scene/SceneObject.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoLoad.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(OrderInquiryInterstitial)
HANDLERS(OrderInquiryInterstitial, OnInquiry)

void OrderInquiryInterstitial::OnInquiry() {
  isAutoQueryLossOrder = false;
  KaltoLoad::ShowKaltoLoad(KaltoLocalization::GetStringWithKey("PLEASE_WAIT"), LoadType::Black);
  PaymentManager::Instance()->QueryLossOrder();
  object()->SetActive(false);
}

}  // namespace game
