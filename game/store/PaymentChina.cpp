#include "game/store/PaymentChina.h"

#include "game/ads_analytics/Report.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/platform/ChannelLoginManager.h"
#include "game/screens/UIController.h"
#include "game/store/PaymentManagerChina.h"
#include "game/store/ProductData.h"

namespace game {

FIELDS(PaymentChina)

bool PaymentChina::PurchaseSuccess(const std::string& id, PayType payType, const ProductData& data,
                                   const std::string& sourceType, OfferPackType packType) {
  const bool known = PaymentBase::PurchaseSuccess(id, payType, data, sourceType, packType);
  if (purchasedInBase) return known;
  if (!IsEnergy(id))
    return PaymentManagerChina::Instance()->PurchaseSuccess(id, PayType{}, sourceType) || known;
  const int energy = data.product.coin;
  Report("energyBought", energy);
  EnergyManager::Instance()->EarnEnergy(energy, false);
  if (UIController::Instance()->isShopShowing)
    UIController::Instance()->HideShop();  // the zoo shows how much there is
  return energy > 0;
}

void PaymentChina::PurchaseCallbackTips(PayEvent status) {
  if (status == PayEvent::PayCannel)
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_PAY_CANCEL_DIALOG);
  else if (status == PayEvent::PayCustomCode)  // the shop wants another login
    ChannelLoginManager::Instance()->GoToMainMenu();
}

}  // namespace game
