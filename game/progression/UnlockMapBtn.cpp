#include "game/progression/UnlockMapBtn.h"

#include "game/screens/UIController.h"

namespace game {

FIELDS(UnlockMapBtn)
HANDLERS(UnlockMapBtn, showShop)

void UnlockMapBtn::showShop() { UIController::Instance()->ShowShopUnlockMap(); }

}  // namespace game
