#include "game/offers/NewUserSaleInterstitial.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoGameUtils.h"
#include "game/offers/NewUserManager.h"
#include "game/offers/OfferPages.h"
#include "game/store/ProductGoods.h"

namespace game {

FIELDS(NewUserSaleInterstitial, pages)

void NewUserSaleInterstitial::RefreshView() {
  OfferPages::Page page;
  page.product = NewUserManager::Instance()->purchaseId();
  page.productBefore = "iap_pile_coins";  // brings the same
  page.picture = "models/store/pileOfCoins";
  page.title = Localisation::Term("productWelcomeTour");
  page.text = Localisation::Term("productWelcomeTourDesc");
  page.bonus = "+" + std::to_string(ProductGoods::CoinsOf(page.product));
  pages->SetPages({page});
}
int NewUserSaleInterstitial::GetRemainingTime() {
  return NewUserManager::Instance()->GetRemainingTime();
}
std::string NewUserSaleInterstitial::TimeText(int seconds) {
  return FormatTerm("offerEndsIn", {KaltoGameUtils::SecondToNomalTime(seconds)});
}

}  // namespace game
