#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/store/ShopModel.h"

namespace game {

class GoodsPicture;
class PayGroup;
class UIColor;

// A card of the Chinese store.
class ShopOptionPanel : public Component {
  COMPONENT(ShopOptionPanel, Component)
 public:
  void RefreshView(const ShopModel& model);

 protected:
  void OnEnable() override { RefreshCoinView(); }

 private:
  void RefreshCoinView();  // how much is in it: packs of coins follow what the zoo is worth

  ShopModel shopModel;
  Needed<GoodsPicture> Img;
  Needed<UIColor> frame;
  Needed<Text> HeaderText, Details, extraText;
  Needed<PayGroup> payGroup;
};

}  // namespace game
