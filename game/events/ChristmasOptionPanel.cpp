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
#include "game/store/PaymentManager.h"
#include "game/store/ProductGoods.h"

namespace game {

FIELDS(ChristmasOptionPanel, content, countItem, limitText, tipButton)
HANDLERS(ChristmasOptionPanel, OnPriceClick, OnTipClick)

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
  const std::string owned = isSold && gift.purchaseType == SpecialEventGiftPurchaseType::Iap
                                ? ProductGoods::OwnedPart(gift.ProductId(), OfferPackType::None)
                                : "";
  if (gift.limitType != SpecialEventGiftLimitType::None)
    limitText->SetText(FormatTerm(isDaily ? "limitedPurchaseTimesPerDay" : "limitedPurchaseTimes",
                                  {gift.purchaseCount.Value(), gift.limitCount}) +
                       (owned.empty() ? "" : "\n" + owned));
  PriceButton& price = *Get<Goods>()->price;
  const auto* missions = SpecialEventManager::Instance()->GetMissionCtr();
  if (isSold)
    ShowPrice();
  else if (isDaily && missions)
    price.ShowWait(missions->GetRefreshCountdown());
  else
    price.ShowOwned();
}

void ChristmasOptionPanel::ShowPrice() {
  using enum SpecialEventGiftPurchaseType;
  const SpecialEventGiftData& gift = *specialEventGiftData;
  PriceButton& price = *Get<Goods>()->price;
  if (gift.purchaseType == Iap) {
    const auto shop = PaymentManager::Instance();
    return price.ShowMoney(shop->PriceOf(gift.ProductId()),
                           gift.IsHasfirstPurchase() ? shop->PriceOf(gift.purchaseId) : "");
  }
  if (!gift.IsCanPurchase()) return price.ShowLocked(Localisation::Term("eventLocked"));
  price.ShowPrice(gift.Price(),
                  gift.purchaseType == ExchangeCoin
                      ? Sprite::Load("Kalto/Textures/Icons/Shop/icon_badge")
                      : nullptr,
                  gift.RegularPrice());
}

void ChristmasOptionPanel::OnPriceClick() {
  auto* gifts = SpecialEventManager::Instance()->GetGiftCtr();
  if (!gifts || !specialEventGiftData->IsCanPurchase()) return;
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event->IsEventUnlocked()) return event->ShowOver();
  if (specialEventGiftData->purchaseType == SpecialEventGiftPurchaseType::Iap)
    PaymentManager::Instance()->Purchase(specialEventGiftData->ProductId());
  else if (gifts->Buy(*specialEventGiftData))
    Get<Goods>()->price->Get<Button>()->SetAsksAnew();  // two fast taps are one payment
}

void ChristmasOptionPanel::OnTipClick() { ChristmasGiftTipUI::Open(*specialEventGiftData); }

}  // namespace game
