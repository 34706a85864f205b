#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/store/ShopModel.h"

namespace game {

class TabView;

// Builds the store of the Chinese editions: a page of gift packs, and on the others the cards of
// "Kalto/Config/ShopConfig" in place of the global ones, with a button for each way to pay.
class ShopManager : public Singleton<ShopManager> {
  COMPONENT(ShopManager, Singleton<ShopManager>)
 protected:
  void OnStart() override;

 private:
  void AddGifts(TabView& tabs, Transform* panels);
  static void UpdateShopPanel(SceneObject* grid, const std::vector<ShopModel>& models,
                              ShopType type, const SceneObject& option);

  Needed<SceneObject> shopOptionPanelAnimalPrefab, shopOptionPanelCoinPrefab,
      shopOptionPanelEnergyPrefab, shopOptionPanelUnlockMapPrefab;
};

}  // namespace game
