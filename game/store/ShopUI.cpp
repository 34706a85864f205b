#include "game/store/ShopUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ShopUI)

void ShopUI::HideShop() { NotBuilt("ShopUI::HideShop"); }
void ShopUI::MoveToPage(PageTarget, bool) { engine::NotBuilt("ShopUI::MoveToPage"); }
void ShopUI::ClearAnalyticCallBack() { engine::NotBuilt("ShopUI::ClearAnalyticCallBack"); }

}  // namespace game
