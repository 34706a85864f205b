#include "game/offers/SalePage.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/progression/UnlockAreaManager.h"

namespace game {

OfferPages::Page SalePage(const SpecialSaleData& row) {
  const bool isChina = KaltoLocalization::IsChinaChannel();
  OfferPages::Page page;
  page.product = row.purchaseId;
  page.type = row.offerPackType;
  page.picture = row.iconPath;
  page.title = Localisation::Term(row.titleKey);
  if (!row.descKey.empty()) page.text = Localisation::Term(row.descKey);
  page.hasHelp = row.showHelpBtn;
  if (row.saleType == SaleType::MapBundle)
    page.area = UnlockAreaManager::Instance()->GetAreaByPurchaseId(row.purchaseId);
  const std::string& percent = isChina ? row.percentCN : row.percent;
  if (row.IsCoinBundle()) {
    page.bonus = Localisation::GroupedNumber(row.coin());
    if (row.extraCoin() > 0) {
      page.bonus += " (" +
                    FormatTerm("Store_ExtraCoins", {Localisation::GroupedNumber(row.extraCoin())}) +
                    ")";
      page.mark = "+" + row.percent + "%";
    }
    return page;
  }
  if (!percent.empty()) page.mark = "-" + percent;
  if (isChina)
    page.priceBefore = row.originalPriceCN;
  else
    page.productBefore = row.originalPurchaseId;
  return page;
}

}  // namespace game
