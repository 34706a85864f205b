#pragma once
#include "game/store/ShopSortBase.h"

namespace game {

// Orders the worlds that can be bought.
class ShopMapSortController : public ShopSortBase {
  COMPONENT(ShopMapSortController, ShopSortBase)
 protected:
  void UpdateOnlineParam() override;
  bool IsOwned(const ShopItemSortModel& item) const override;
};

}  // namespace game
