#include "game/offers/OfferOptionPanelNew.h"

#include <fmt/format.h>

#include <cmath>
#include <vector>

#include "engine/core/Localisation.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoLocalization.h"
#include "game/customisation/BadgeOnUI.h"
#include "game/customisation/LassoData.h"
#include "game/customisation/LassoManager.h"
#include "game/offers/GiftLockButton.h"
#include "game/offers/OfferPacks.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(OfferOptionPanelNew, shopRefresh, picture, badge, titleText, descText, skillsText, ownedText,
       limitTxt, saleInfoText, coinPackValueText, extraCoinsText, extraEnergyText, reviveText,
       bossPersentPackValueText, layoutElement, height, heightOfText, helpButton, buyButton,
       lockedButton, giftLockBtn)
HANDLERS(OfferOptionPanelNew, ShowHelp)

// An animal with its coins, a hat, something to exchange.
static bool HasMoreThanAmounts(const OfferPackInfo& row) {
  return row.mode == SaleMode::LimitActivities ||
         ProductGoods::CanBeOwned(row.purchaseId, row.offerPackType);
}

// Its picture does not tell, and its name neither.
static std::string LassoSkillsOf(const OfferPackInfo& row) {
  std::vector<std::string> skills;
  for (const RewardInfoRef& reward : ProductGoods::Of(row.purchaseId, row.offerPackType))
    if (reward->Type == RewardType::UnlockLasso)
      if (const LassoData* lasso = LassoManager::Instance()->GetLassoData(reward->GoodsId))
        skills = lasso->SkillTexts();
  return fmt::format("{}", fmt::join(skills, "\n"));
}

void OfferOptionPanelNew::Initialise(OfferPackInfo& row) {
  const bool isNew = shopRefresh->purchaseId != row.purchaseId;
  shopRefresh->purchaseId = row.purchaseId;
  shopRefresh->productBefore = row.originalPurchaseId;
  shopRefresh->offerPackType = row.offerPackType;
  shopRefresh->RequestProductInfo();
  badge->SetupIAP(row.purchaseId);
  if (isNew) picture->Show(row.iconPath);
  helpButton->SetActive(row.showHelpBtn);
  ShowTexts(row);
  const bool hasAmounts = ShowAmounts(row), hasMore = HasMoreThanAmounts(row);
  descText->object()->SetActive(!hasAmounts || hasMore);
  int more = hasAmounts && hasMore ? 1 : 0;  // texts
  const auto add = [&](Text& text, const std::string& words) {
    text.SetText(words);
    text.object()->SetActive(!words.empty());
    if (!words.empty()) ++more;
  };
  add(*skillsText, LassoSkillsOf(row));
  add(*ownedText, ProductGoods::OwnedPart(row.purchaseId, row.offerPackType));
  layoutElement->preferredHeight = height + heightOfText * static_cast<float>(more);
  RefreshGiftLockBtn(row);
  Report("offerShown", row.purchaseId);
  if (row.isAiOffer) Report("recommendedOfferShown", row.purchaseId);
}

void OfferOptionPanelNew::ShowHelp() { shopRefresh->ShowHelp(); }

// ---- how much

// In a row of icons with their texts; nothing takes no room.
static void ShowAmount(Text& text, int amount, const char* sign = "") {
  text.SetText(amount > 0 ? sign + Localisation::GroupedNumber(amount) : "");
  text.transform()->parent()->object()->SetActive(amount > 0);
}

// Nobody asks for energy before the space airship.
static bool KnowsEnergy() {
  return ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
}

bool OfferOptionPanelNew::ShowAmounts(const OfferPackInfo& row) {
  const std::string& id = row.purchaseId;
  const int plain = ProductGoods::CoinsOf(id), coins = plain + row.GetRewardCount(RewardType::Coin),
            energy = KnowsEnergy() ? row.GetRewardCount(RewardType::Energy) : 0,
            revives = row.GetRewardCount(RewardType::Relive),
            presents = row.GetRewardCount(RewardType::BossPresent);
  ShowAmount(*coinPackValueText, coins);
  ShowAmount(*extraCoinsText, ProductGoods::CoinsOf(id, row.GetPercent()) - plain, "+");
  ShowAmount(*extraEnergyText, energy);
  ShowAmount(*reviveText, revives);
  ShowAmount(*bossPersentPackValueText, presents);
  return coins + energy + revives + presents > 0;
}

// ---- in words

static std::string SaleInfo(const OfferPackInfo& row) {
  const std::string discount = SpecialOfferManager::Instance()->offerPacks->discountTitleKey();
  switch (row.mode) {
    case SaleMode::Discount:
      return Localisation::Term(discount);
    case SaleMode::AdditionalCoins:
      return FormatTerm("Store_ExtraCoins", {fmt::format("{}%", row.percent)});
    case SaleMode::AdditionalEnergys:
      return Localisation::Term("Store_ExtraEnergy");
    case SaleMode::AdditionalBonus:
      return FormatTerm("Store_ExtraBonus", {row.percent});
    case SaleMode::LimitedLowPrice:
      return Localisation::Term("Store_LimitedLowPrice");
    case SaleMode::LimitActivities:
      if (KaltoLocalization::IsChinaChannel()) return Localisation::Term(discount);
      break;
    default:
      break;
  }
  return row.labelKey.empty() || row.isAiOffer ? "" : Localisation::Term(row.labelKey);
}

static std::string HomelessPart(const OfferPackInfo& row) {
  std::vector<RewardInfoRef> rewards = row.RewardInfos;
  if (PaymentManager::IsAnimal(row.purchaseId))
    rewards.push_back(RewardInfo::Create(
        RewardType::Animal, AnimalManager::GetAnimalIdByPurchaseId(row.purchaseId), 1));
  return ProductGoods::HomelessPart(rewards);
}

void OfferOptionPanelNew::ShowTexts(const OfferPackInfo& row) {
  titleText->SetText(Localisation::Term(row.titleKey));
  const std::string info = SaleInfo(row);
  saleInfoText->SetText(info);
  saleInfoText->transform()->parent()->object()->SetActive(!info.empty());
  const std::string homeless = HomelessPart(row);
  lockedButton->SetActive(!homeless.empty());
  descText->SetText(homeless.empty() ? row.desc() : homeless);
  limitTxt->SetText(row.limitDesc());
}

void OfferOptionPanelNew::RefreshGiftLockBtn(const OfferPackInfo& row) {
  const bool isLocked =
      ZooAirshipUpgradeManager::Instance()->GetRegularAirshipLevel() + 1 < row.userLevel;
  buyButton->SetActive(!isLocked);
  giftLockBtn->UpdateOfferPackLockMessage(row, isLocked);
}

}  // namespace game
