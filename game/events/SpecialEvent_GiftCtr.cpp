#include "game/events/SpecialEvent_GiftCtr.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "game/ads_analytics/Report.h"
#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/core/Auto.h"
#include "game/core/ConfigTable.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/Table.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/News.h"
#include "game/store/BoughtTour.h"

namespace game {

FIELDS(SpecialEvent_GiftCtr, tables, year)

static std::string GiftTable(const std::string& event) { return "Kalto/Config/" + event + "Gifts"; }

static void CheckGift(const SpecialEventGiftRow& row, const ReadContext& place) {
  if (row.limitType != SpecialEventGiftLimitType::None && row.limitCount <= 0)
    place.Error("limitCount: nobody can ever buy it");
  if (row.decorations.empty() && row.tokens.empty() && row.coins.empty() &&
      row.unlockPoints.empty() && row.hats.empty())
    place.Error("brings nothing");
}
[[maybe_unused]] static const bool eventGiftsChecked = [] {
  for (const char* event : kEventFamilies)
    CheckTable<SpecialEventGiftRow>(GiftTable(event), CheckGift);
  return true;
}();

// ---- what is sold

static std::vector<SpecialEventGiftPurchaseType> TypesOnSale() {
  using enum SpecialEventGiftPurchaseType;
  const std::string text = OnlineParameter::GetSpecialEventGiftOnlineData();
  if (text.empty())
    return KaltoLocalization::IsChinaChannel()
               ? std::vector<SpecialEventGiftPurchaseType>{GoldCoin, ExchangeCoin}
               : std::vector<SpecialEventGiftPurchaseType>{ExchangeCoin};
  std::vector<SpecialEventGiftPurchaseType> types;
  const OnlineDataBase block = OnlineDataBase::Create(text);
  for (const std::string& name : Split(TextOf(block["GiftPurchaseType"]), '|'))
    if (const auto type = Parse<SpecialEventGiftPurchaseType>(name)) types.push_back(*type);
  return types;
}

void SpecialEvent_GiftCtr::Init() {
  const std::string season = SpecialEventManager::Instance()->specialEventData.Season(year);
  specialEventGiftPurchaseTypes = TypesOnSale();
  for (SpecialEventGiftRow& row : ReadTable<SpecialEventGiftRow>(GiftTable(tables)))
    if (row.unlockPoints.empty() || !npsManager::IsActive())
      specialEventGiftDatas.push_back(
          std::make_unique<SpecialEventGiftData>(std::move(row), season));
}

bool SpecialEvent_GiftCtr::IsContainPurchaseType(SpecialEventGiftPurchaseType type) const {
  const auto& types = specialEventGiftPurchaseTypes;
  return std::find(types.begin(), types.end(), type) != types.end();
}

void SpecialEvent_GiftCtr::ClearLimitEveryDayData() {
  for (const auto& gift : specialEventGiftDatas)
    if (gift->limitType == SpecialEventGiftLimitType::EveryDay) gift->purchaseCount = 0;
}

// ---- buying

bool SpecialEvent_GiftCtr::Buy(SpecialEventGiftData& gift) {
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  const int price = gift.Price();
  const bool isPaid =
      gift.IsCanPurchase() &&
      (gift.purchaseType == SpecialEventGiftPurchaseType::ExchangeCoin
           ? BadgeManager::Instance()->BadgePay(price)
           : EconomyManager::Instance()->MakePayment(price, "specialGift", "specialGift", true));
  if (!isPaid || !GiveReward(gift.id)) return false;
  if (SpecialEventManager::Instance()->IsAnniversary()) Report("anniversaryGiftBought", gift.id);
  return true;
}

bool SpecialEvent_GiftCtr::GiveReward(const std::string& purchaseId) {
  const auto gift = std::find_if(specialEventGiftDatas.begin(), specialEventGiftDatas.end(),
                                 [&](const auto& one) { return one->IsPurchaseId(purchaseId); });
  if (gift == specialEventGiftDatas.end()) return false;
  Give(**gift);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_SPECIAL_EVENT_GIFT_BUY_STATE);
  StartRoutine(Present(gift->get()));
  return true;
}

bool SpecialEvent_GiftCtr::GiveRewardOfAnyEvent(const std::string& purchaseId) {
  for (const char* event : kEventFamilies)
    for (SpecialEventGiftRow& row : ReadTable<SpecialEventGiftRow>(GiftTable(event))) {
      SpecialEventGiftData gift(std::move(row));
      if (!gift.IsPurchaseId(purchaseId)) continue;
      Give(gift);
      return true;
    }
  return false;
}

void SpecialEvent_GiftCtr::Give(SpecialEventGiftData& gift) {
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  gift.AddPurchaseCount();
  for (const RewardInfoRef& reward : gift.specialEventGiftRewards) {
    const int count = reward->RewardCount();
    if (reward->Type == RewardType::Coin && count > 0) {
      EconomyManager::Instance()->EarnMoney(count, "SpecialEvent", "SpecialEventGiftReward", true,
                                            true);
      Report("coinsBought", count);
    } else if (reward->Type == RewardType::SpeicalPresent) {
      SpecialEventManager::Instance()->GiveEventTokens(count);
    } else if (reward->Type == RewardType::UnlockPoint) {
      UnlockAreaManager::Instance()->AddUnlockPoint(count);
    } else if (reward->Type == RewardType::Decoration) {
      const auto decorations = DecorationManager::Instance();
      decorations->UnlockDecoration(decorations->GetDecoration(reward->GoodsId));
    } else if (reward->Type == RewardType::Hat) {
      HatManager::Instance()->UnlockHat(reward->GoodsId);
    }
  }
  Cloud::Provider().Storage.Save();
}

// Everything is the player's by now: this only shows it.
Routine SpecialEvent_GiftCtr::Present(SpecialEventGiftData* gift) {
  News news(ZooAirshipType::REGULAR);
  co_await news.UntilZooIsCalm();
  const bool hasDecoration = gift->Holds(RewardType::Decoration);
  for (const RewardInfoRef& reward : gift->specialEventGiftRewards)
    if (reward->Type == RewardType::Decoration)
      co_await DecorationManager::Instance()->UnlockDecoration(reward->GoodsId);
  for (const RewardInfoRef& reward : gift->specialEventGiftRewards) {
    if (reward->Type != RewardType::Coin || reward->RewardCount() <= 0) continue;
    SpecialEventManager::Instance()->HideMenuUI();
    const auto& panel = DecorationManager::Instance()->decorationShipInfoUI;
    if (hasDecoration && panel) {
      panel->SetGrounpInteractable(false);
      co_await Auto::Wait(3);
      if (panel) panel->SetGrounpInteractable(true);
    }
    if (const BoughtTour* tour = BoughtTour::Of(reward->GoodsId)) tour->Invite(false);
    break;
  }
  if (!gift->Holds(RewardType::UnlockPoint)) co_return;
  SpecialEventManager::Instance()->HideMenuUI();
  UnlockAreaManager::Instance()->OpenMapUI();
}

}  // namespace game
