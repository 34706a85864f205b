#include "game/store/ShopRefresh.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ShopRefresh, purchaseId)

void ShopRefresh::RequestProductInfo() { NotBuilt("ShopRefresh::RequestProductInfo"); }

}  // namespace game
