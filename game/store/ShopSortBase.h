#pragma once
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

struct ShopItemSortModel {
  int sortIndex = 0;
  std::string purchaseId;
  Ref<SceneObject> itemObj;
};

// Orders the goods of a page whenever it is shown: as they stand there, or as the publisher wants
// them ({"iap_cash_cow": 2}), and last what the player has.
class ShopSortBase : public Component {
  COMPONENT(ShopSortBase, Component)
 public:
  void Init();  // once; goods are what has a ShopRefresh
  void UpdateItemIndexByDict(const Json& places);
  virtual void RefreshItem();

 protected:
  virtual void UpdateOnlineParam() {}
  virtual bool IsOwned(const ShopItemSortModel&) const { return false; }  // by the player
  void OnEnable() override { RefreshItem(); }

  std::vector<ShopItemSortModel> sortList;
};

}  // namespace game
