#include "game/offers/CustomPackageMainUI.h"

#include <algorithm>

#include "game/ads_analytics/Report.h"
#include "game/offers/CustomPackageListItem.h"
#include "game/offers/CustomPackageManager.h"
#include "game/offers/ShowRows.h"

namespace game {

FIELDS(CustomPackageMainUI, list, row)

void CustomPackageMainUI::OnEnable() {
  OfferWindow::OnEnable();
  Report("ownPackShown");
}

void CustomPackageMainUI::RefreshView() {
  const auto manager = CustomPackageManager::Instance();
  std::vector<const CustomPackageItemOnlineData*> products;
  for (const auto& item : manager->GetItemsOnlineData()) products.push_back(&item);
  // What is sold out stands last.
  std::stable_partition(products.begin(), products.end(), [&](const auto* item) {
    return manager->GetItemData(item->productId).times() < item->purchaseLimit;
  });
  ShowRows<CustomPackageListItem>(*list, *row, products,
                                  [](auto& shown, const auto* item) { shown.RefreshView(*item); });
}
int CustomPackageMainUI::GetRemainingTime() {
  return CustomPackageManager::Instance()->GetRemindSeconds();
}

}  // namespace game
