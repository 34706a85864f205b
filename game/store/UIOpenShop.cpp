#include "game/store/UIOpenShop.h"

#include "game/screens/UIController.h"

namespace game {

FIELDS(UIOpenShop, target)

void UIOpenShop::OnPointerClick(PointerEvent&) {
  UIController::Instance()->ShowShopAtPage(target, false);
}

}  // namespace game
