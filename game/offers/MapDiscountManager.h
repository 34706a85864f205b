#pragma once
#include "game/core/Singleton.h"

namespace game {

// Sells worlds for less, for a while.
class MapDiscountManager : public Singleton<MapDiscountManager> {
  COMPONENT(MapDiscountManager, Singleton<MapDiscountManager>)
 public:
  void StartDicount();  // if somebody has asked for it
  void ClearData();
  Routine PopupDiscountMainUI();
  bool isShopEnter = false;
};

}  // namespace game
