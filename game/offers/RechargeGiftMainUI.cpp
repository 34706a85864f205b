#include "game/offers/RechargeGiftMainUI.h"

#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/offers/GiftLine.h"
#include "game/offers/RechargeGiftManager.h"
#include "game/offers/ShowRows.h"
#include "game/screens/UIController.h"
#include "game/store/ProductGoods.h"

namespace game {

FIELDS(RechargeGiftMainUI, expired, gifts, line, tips, waits, take, toShop)
HANDLERS(RechargeGiftMainUI, OnRewardClick, OnGoShopClick)

void RechargeGiftMainUI::RefreshView() {
  const auto manager = RechargeGiftManager::Instance();
  RechargeGiftManager::Gifts shown = expired ? manager->GetPrevGifts() : manager->GetGifts();
  std::erase_if(shown, [](auto* gift) { return gift->IsOwn() || !gift->Enable(); });
  ShowRows<GiftLine>(*gifts, *line, shown, [](auto& row, auto* gift) { row.RefreshView(*gift); });
  tips->SetText(expired ? manager->GetPrevTipsDesc() : manager->GetTipsDesc());
  std::string homeless;
  for (auto* gift : shown) homeless += ProductGoods::HomelessPart(gift->rewards());
  waits->SetText(homeless);
  waits->object()->SetActive(!homeless.empty());
  take->SetActive(expired || manager->IsCanReward());
  toShop->SetActive(!take->activeSelf());
  if (!expired) Report("spendersGiftShown");
}

// What is over can be taken for as long as the player likes.
int RechargeGiftMainUI::GetRemainingTime() {
  return expired ? 1 : RechargeGiftManager::Instance()->GetRemindSeconds();
}

// No payment earns it any more; what was earned can still be taken.
void RechargeGiftMainUI::OnTimeOver() {
  if (toShop->activeSelf()) Close();
}

void RechargeGiftMainUI::OnRewardClick() {
  Close();
  if (expired)
    RechargeGiftManager::Instance()->RewardPrevRechargeGift();
  else
    RechargeGiftManager::Instance()->RewardRechargeGift();
}

void RechargeGiftMainUI::OnGoShopClick() {
  Close();
  UIController::Instance()->ShowShop();
  RechargeGiftManager::Instance()->isRechargeToShopBuy = true;
  Report("spendersGiftToShop");
}

}  // namespace game
