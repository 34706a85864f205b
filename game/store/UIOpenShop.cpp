#include "game/store/UIOpenShop.h"

#include "game/ads_analytics/Report.h"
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
      return Report("shopOpenedFromHome", target == PageTarget::Coins ? "add_coins" : "add_energy",
                    airship);
    case ShopButtonType::Sale:
      return Report("shopOpenedForSale");
    case ShopButtonType::LackCoins:
      return Report("shopOpenedForCoins");
    case ShopButtonType::LackEnergy:
      return Report("shopOpenedForEnergy");
    case ShopButtonType::SpaceBuilding:
      return Report("shopOpenedFromBuilding", "shop_model_space_ship", airship);
    case ShopButtonType::RegularBuilding:
      return Report("shopOpenedFromBuilding", "shop_model_regular_ship", airship);
  }
}

}  // namespace game
