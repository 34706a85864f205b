#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class AnimalVariantMeta;
class GoodsPicture;
class ShopRefresh;

// One animal of the trader, with its price. Some gift packs of the Chinese editions make them free.
class TraderOption : public Component {
  COMPONENT(TraderOption, Component)
 public:
  void SetOption(const AnimalVariantMeta* variant);  // null: nothing stands here
  void OnFreeGetClicked();

 private:
  Needed<ShopRefresh> iapShopRefresh;
  Needed<GoodsPicture> picture;
  Needed<Text> itemName;
  Needed<SceneObject> buyButton, purchasedButton, _freePurchaseButton;
};

}  // namespace game
