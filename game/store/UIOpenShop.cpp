#include "game/store/UIOpenShop.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/screens/UIController.h"
#include "game/store/ShopUI.h"

namespace game {

FIELDS(UIOpenShop, target, btType)
HANDLERS(UIOpenShop, UIResponse_OpenShopToPage)

void UIOpenShop::OnPointerClick(PointerEvent&) { UIResponse_OpenShopToPage(); }

void UIOpenShop::UIResponse_OpenShopToPage() {
  const auto ui = UIController::Instance();
  ui->SetShopPromptCloseCall({});
  Report("shopEntered");
  ui->ShowShopAtPage(target, false);
  Analytic();
}

void UIOpenShop::Analytic() {
  if (const auto& shop = UIController::Instance()->shopUI) shop->DoExecuteAnalyticCallBack();
  const bool space = ZooAirshipManager::Instance()->lastAirshipLoaded == ZooAirshipType::SPACE;
  const char* airship = space ? "_SPACE" : "";
  switch (btType) {
    case ShopButtonType::HomeButton:
      return Report("shopOpenedFromHome",
                    target == PageTarget::Coins ? SwrveIapConstants::MAIN_ADD_COIN
                                                : SwrveIapConstants::MAIN_ADD_ENERGY,
                    airship);
    case ShopButtonType::Sale:
      return Report("shopOpenedForSale");
    case ShopButtonType::LackCoins:
      return Report("shopOpenedForCoins");
    case ShopButtonType::LackEnergy:
      return Report("shopOpenedForEnergy");
    case ShopButtonType::SpaceBuilding:
      return Report("shopOpenedFromBuilding", SwrveIapConstants::SHOP_MODEL_SPACE_SHIP, airship);
    case ShopButtonType::RegularBuilding:
      return Report("shopOpenedFromBuilding", SwrveIapConstants::SHOP_MODEL_REGULAR_SHIP, airship);
  }
}

}  // namespace game
