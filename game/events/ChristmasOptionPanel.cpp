#include "game/events/ChristmasOptionPanel.h"

#include <algorithm>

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
#include "game/events/SpecialEventUIBase.h"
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

// Tokens alone are nothing to who has all that they buy.
static bool IsOfUse(const SpecialEventGiftData& gift) {
  const auto& rewards = gift.specialEventGiftRewards;
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  return !event || !event->menuUI || !event->menuUI->IsAllOwned() ||
         std::any_of(rewards.begin(), rewards.end(), [](const RewardInfoRef& reward) {
           return reward->Type != RewardType::SpeicalPresent;
         });
}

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
    if (reward->Type != RewardType::Coin && reward->Type != RewardType::SpeicalPresent &&
        reward->Type != RewardType::UnlockPoint)
      continue;
    SceneObject* item = World::Instantiate(countItem.get(), content->object());
    item->Find("Icon")->Get<Image>()->SetSprite(gift->IconOf(*reward));
    item->Find("Text")->Get<Text>()->SetText(Localisation::GroupedNumber(reward->RewardCount()));
  }
  tipButton->SetActive(gift->limitType == SpecialEventGiftLimitType::DuringActivity ||
                       gift->limitType == SpecialEventGiftLimitType::OnlyOne);
  UpdateState();
}

void ChristmasOptionPanel::UpdateState() {
  if (!specialEventGiftData) return;
  const SpecialEventGiftData& gift = *specialEventGiftData;
  const bool isDaily = gift.limitType == SpecialEventGiftLimitType::EveryDay;
  const std::string owned = gift.purchaseType == SpecialEventGiftPurchaseType::Iap
                                ? ProductGoods::OwnedPart(gift.ProductId(), OfferPackType::None)
                                : "";
  if (!owned.empty())
    limitText->SetText(owned);
  else if (gift.limitType != SpecialEventGiftLimitType::None)
    limitText->SetText(FormatTerm(isDaily ? "limitedPurchaseTimesPerDay" : "limitedPurchaseTimes",
                                  {gift.purchaseCount.Value(), gift.limitCount}));
  PriceButton& price = *Get<Goods>()->price;
  const auto events = SpecialEventManager::Instance();
  const int wait = events->GetMissionCtr() ? events->GetMissionCtr()->GetRefreshCountdown() : 0;
  if (gift.purchaseCount < gift.limitCount)
    ShowPrice();
  else if (isDaily && wait > 0 && wait < events->activeEvent->SecondsLeft())
    price.ShowWait(wait);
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
  if (!IsOfUse(gift)) return price.ShowLocked(Localisation::Term("getSuitYet"));
  price.ShowPrice(gift.Price(),
                  gift.purchaseType == ExchangeCoin
                      ? Sprite::Load("Kalto/Textures/Icons/Shop/icon_badge")
                      : nullptr,
                  gift.RegularPrice());
}

void ChristmasOptionPanel::OnPriceClick() {
  auto* gifts = SpecialEventManager::Instance()->GetGiftCtr();
  if (!gifts || !specialEventGiftData->IsCanPurchase() || !IsOfUse(*specialEventGiftData)) return;
  if (specialEventGiftData->purchaseType == SpecialEventGiftPurchaseType::Iap)
    PaymentManager::Instance()->Purchase(specialEventGiftData->ProductId());
  else if (gifts->Buy(*specialEventGiftData))
    Get<Goods>()->price->Get<Button>()->SetAsksAnew();  // two fast taps are one payment
}

void ChristmasOptionPanel::OnTipClick() { ChristmasGiftTipUI::Open(*specialEventGiftData); }

}  // namespace game
