#include "game/store/KaltoShopView.h"

#include "engine/ui/GridLayoutGroup.h"
#include "game/store/PayGroupManager.h"

namespace game {

FIELDS(KaltoShopView, _layout, _oneBtnCellSize, _twoBtnCellSize)

void KaltoShopView::OnStart() {
  const auto ways = PayGroupManager::Instance();
  const bool areTwo = ways->IsSupportQuickPay() && ways->IsSupportPayType(PayType::PayTypeSMS);
  _layout->cellSize = areTwo ? _twoBtnCellSize : _oneBtnCellSize;
}

}  // namespace game
