#include "game/store/ShopUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ShopUI)

void ShopUI::HideShop() { NotBuilt("ShopUI::HideShop"); }

}  // namespace game
