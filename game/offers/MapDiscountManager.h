#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// Sells worlds for less, for a while.
class MapDiscountManager : public Singleton<MapDiscountManager> {
  COMPONENT(MapDiscountManager, Singleton<MapDiscountManager>)
 public:
  void UpdateMapDiscountData();                  // those of areas that were reached end
  void SetWantMapName(const std::string& area);  // the player looks at it
  void SetIsUnlockMap(Area area);
  void StartDicount();      // if somebody has asked for it
  void SetIsEnterKT();      // the player looks at the forum instead
  void SetIsPlayKTVideo();  // and at a video there
  void ClearData();
  Routine PopupDiscountMainUI();
  bool isShopEnter = false;
};

}  // namespace game
