#include "game/offers/SalePage.h"

#include "engine/core/Localisation.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/customisation/BadgeManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/store/PaymentManager.h"

namespace game {

// What the product itself names, and what comes with it.
static std::vector<RewardInfoRef> ContentsOf(const SpecialSaleData& row) {
  const std::string& id = row.purchaseId;
  const bool isAll = PaymentManager::IsEpicBundle(id);
  std::vector<RewardInfoRef> contents;
  const auto add = [&](bool isIn, RewardType type, const char* goods) {
    if (isIn) contents.push_back(RewardInfo::Create(type, goods, 1));
  };
  add(isAll || PaymentManager::IsCashCow(id), RewardType::Animal, "buffalo6");
  add(isAll || PaymentManager::IsMissionMule(id), RewardType::Animal, "zebra6");
  add(isAll || PaymentManager::IsReviveBird(id), RewardType::Animal, "reviveBird");
  add(isAll, RewardType::Coin, "mountain_coins");
  contents.insert(contents.end(), row.RewardInfos.begin(), row.RewardInfos.end());
  const auto badges = BadgeManager::Instance();
  if (const int count = badges->GetIapRewardAmount(id); count > 0 && !badges->DisableForTutorial())
    contents.push_back(RewardInfo::Create(RewardType::Badge, std::to_string(count), 1));
  return contents;
}

OfferPages::Page SalePage(const SpecialSaleData& row) {
  const bool isChina = KaltoLocalization::IsChinaChannel();
  OfferPages::Page page;
  page.product = row.purchaseId;
  page.type = row.offerPackType;
  page.picture = row.iconPath;
  page.title = Localisation::Term(row.titleKey);
  if (!row.descKey.empty()) page.text = Localisation::Term(row.descKey);
  if (row.showHelpBtn) page.contents = ContentsOf(row);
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
