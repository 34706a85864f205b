#include "game/events/ChristmasOptionPanel.h"

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/events/ChristmasGiftTipUI.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_GiftCtr.h"
#include "game/events/SpecialEvent_MissionCtr.h"
#include "game/screens/Goods.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/PriceButton.h"
#include "game/store/PayGroup.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(ChristmasOptionPanel, content, countItem, limitText, tipButton, pay)
HANDLERS(ChristmasOptionPanel, OnPriceClick, OnQuickPay, OnSmsPay, OnTipClick)

void ChristmasOptionPanel::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SPECIAL_EVENT_GIFT_BUY_STATE, this,
                                          &ChristmasOptionPanel::UpdateState);
}
void ChristmasOptionPanel::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SPECIAL_EVENT_GIFT_BUY_STATE,
                                            this, &ChristmasOptionPanel::UpdateState);
}

void ChristmasOptionPanel::RefreshView(SpecialEventGiftData* gift) {
  specialEventGiftData = gift;
  Goods& goods = *Get<Goods>();
  goods.picture->ShowIcon(gift->iconPath.Get());
  goods.title->SetText(Localisation::Term(gift->nameKey));
  for (const RewardInfoRef& reward : gift->specialEventGiftRewards) {
    if (!SpecialEventGiftData::IsRewardCount(reward)) continue;
    SceneObject* item = World::Instantiate(countItem.get(), content->object());
    item->Find("Icon")->Get<Image>()->SetSprite(gift->IconOf(*reward));
    item->Find("Text")->Get<Text>()->SetText(std::to_string(reward->RewardCount()));
  }
  tipButton->SetActive(gift->limitType == SpecialEventGiftLimitType::DuringActivity ||
                       gift->limitType == SpecialEventGiftLimitType::OnlyOne);
  UpdateState();
}

void ChristmasOptionPanel::UpdateState() {
  if (!specialEventGiftData) return;
  const SpecialEventGiftData& gift = *specialEventGiftData;
  const bool isDaily = gift.limitType == SpecialEventGiftLimitType::EveryDay;
  const bool isSold = gift.purchaseCount < gift.limitCount;
  const bool isForMoney = isSold && gift.purchaseType == SpecialEventGiftPurchaseType::Iap;
  const std::string owned =
      isForMoney ? ProductGoods::OwnedPart(gift.ProductId(), OfferPackType::None) : "";
  if (gift.limitType != SpecialEventGiftLimitType::None)
    limitText->SetText(FormatTerm(isDaily ? "limitedPurchaseTimesPerDay" : "limitedPurchaseTimes",
                                  {gift.purchaseCount.Value(), gift.limitCount}) +
                       (owned.empty() ? "" : "\n" + owned));
  PriceButton& price = *Get<Goods>()->price;
  price.object()->SetActive(!isForMoney);
  pay->object()->SetActive(isForMoney);
  const auto* missions = SpecialEventManager::Instance()->GetMissionCtr();
  if (isForMoney)
    ShowMoney();
  else if (isSold)
    ShowPrice();
  else if (isDaily && missions)
    price.ShowWait(missions->GetRefreshCountdown());
  else
    price.ShowOwned();
}

void ChristmasOptionPanel::ShowMoney() {
  ShopRefresh& shop = *pay->Get<ShopRefresh>();
  shop.purchaseId = specialEventGiftData->ProductId();
  shop.productBefore = specialEventGiftData->purchaseId;
  shop.RequestProductInfo();
}

void ChristmasOptionPanel::ShowPrice() {
  const SpecialEventGiftData& gift = *specialEventGiftData;
  PriceButton& price = *Get<Goods>()->price;
  if (!gift.IsCanPurchase()) return price.ShowLocked(Localisation::Term("eventLocked"));
  price.ShowPrice(gift.Price(),
                  gift.purchaseType == SpecialEventGiftPurchaseType::ExchangeCoin
                      ? Sprite::Load("Kalto/Textures/Icons/Shop/icon_badge")
                      : nullptr,
                  gift.RegularPrice());
}

bool ChristmasOptionPanel::CanPay() const {
  const auto events = SpecialEventManager::Instance();
  if (!events->GetGiftCtr() || !specialEventGiftData->IsCanPurchase()) return false;
  if (events->activeEvent->IsEventUnlocked()) return true;
  events->activeEvent->ShowOver();
  return false;
}
void ChristmasOptionPanel::OnPriceClick() {
  if (CanPay() && SpecialEventManager::Instance()->GetGiftCtr()->Buy(*specialEventGiftData))
    Get<Goods>()->price->Get<Button>()->SetAsksAnew();  // two fast taps are one payment
}
void ChristmasOptionPanel::OnQuickPay() {
  if (CanPay()) pay->QuickPay();
}
void ChristmasOptionPanel::OnSmsPay() {
  if (CanPay()) pay->SmsPay();
}

void ChristmasOptionPanel::OnTipClick() { ChristmasGiftTipUI::Open(*specialEventGiftData); }

}  // namespace game
