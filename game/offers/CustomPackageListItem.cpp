#include "game/offers/CustomPackageListItem.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/economy/RewardManager.h"
#include "game/customisation/BadgeOnUI.h"
#include "game/offers/CustomPackageManager.h"
#include "game/offers/CustomPackageSlot.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(CustomPackageListItem, title, limit, slots, soldOut, choose, shop, badges)
HANDLERS(CustomPackageListItem, OnSelectBtn)

void CustomPackageListItem::RefreshView(const CustomPackageItemOnlineData& product) {
  onlineData = &product;
  const CustomPackageItemData& data =
      CustomPackageManager::Instance()->GetItemData(product.productId);
  const bool isSoldOut = data.times() >= product.purchaseLimit;
  const size_t choices = product.availableRewards.size();
  title->SetText(Localisation::Term(product.productId));
  const std::string bought =
      FormatTerm("limitedPurchaseTimes", {data.times(), product.purchaseLimit});

  const auto rewards = RewardManager::Instance();
  slots[0]->SetReward(rewards->GetReward(product.fixedReward));
  size_t chosen = 0;
  for (size_t i = 0; i + 1 < slots.size(); ++i) {
    CustomPackageSlot& slot = *slots[i + 1];
    slot.object()->SetActive(i < choices);
    // What the player has got meanwhile must be chosen anew.
    RewardInfoRef reward = rewards->GetReward(data.GetItem(i));
    if (reward && reward->IsOwn()) reward = nullptr;
    if (reward && i < choices) ++chosen;
    slot.SetReward(std::move(reward));
    slot.SetDisable(isSoldOut);
    slot.MarkChange();
    slot.onClick = [this, i] {
      CustomPackageManager::Instance()->Choose(*onlineData, static_cast<int>(i));
    };
  }
  soldOut->SetActive(isSoldOut);
  const bool mustChoose = !isSoldOut && chosen < choices;
  choose->SetActive(mustChoose);
  // The player must know the price while he chooses; later the button tells it.
  const std::string price = mustChoose ? ShopRefresh::PriceOf(product.productId) : "";
  limit->SetText(price.empty() ? bought : price + " · " + bought);
  shop->object()->SetActive(!isSoldOut && chosen == choices);
  shop->purchaseId = product.productId;
  shop->RequestProductInfo();
  badges->SetupIAP(isSoldOut ? "" : product.productId);
}

void CustomPackageListItem::OnSelectBtn() {
  int first = 0;
  while (first + 2 < static_cast<int>(slots.size()) &&
         slots[static_cast<size_t>(first) + 1]->Data())
    ++first;
  CustomPackageManager::Instance()->Choose(*onlineData, first);
}

}  // namespace game
