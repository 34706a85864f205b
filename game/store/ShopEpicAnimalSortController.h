#pragma once
#include "game/store/ShopSortBase.h"

namespace game {

// Orders the epic animals.
class ShopEpicAnimalSortController : public ShopSortBase {
  COMPONENT(ShopEpicAnimalSortController, ShopSortBase)
 public:
  void RefreshItem() override;

 protected:
  void UpdateOnlineParam() override;
  bool IsOwned(const ShopItemSortModel& item) const override;
};

}  // namespace game
