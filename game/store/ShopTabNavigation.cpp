#include "game/store/ShopTabNavigation.h"

#include "game/screens/TabView.h"
#include "game/screens/UIController.h"
#include "game/store/ShopUI.h"

namespace game {

FIELDS(ShopTabNavigation)
HANDLERS(ShopTabNavigation, OnLeftClick, OnRightClick)

static TabView* ShopTabs() {
  const auto& shop = UIController::Instance()->shopUI;
  return shop ? shop->tabsRootView.get() : nullptr;
}

void ShopTabNavigation::OnLeftClick() {
  if (TabView* tabs = ShopTabs()) tabs->Left();
}
void ShopTabNavigation::OnRightClick() {
  if (TabView* tabs = ShopTabs()) tabs->Right();
}

}  // namespace game
