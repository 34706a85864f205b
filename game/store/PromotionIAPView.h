#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class GoodsPicture;
class ShopRefresh;
struct PromotionIAPModel;

// Offers what the player has tapped in the phone's shop.
class PromotionIAPView : public Component {
  COMPONENT(PromotionIAPView, Component)
 public:
  void UpdateView(const PromotionIAPModel& model);
  void OnExitPressed();

 private:
  void UpdateButton();
  Needed<Text> _titleTxt, _desTxt, _coinTxt;
  Needed<GoodsPicture> _infoImage;
  Needed<SceneObject> _coin, _buyButton, _purchased;
  Needed<ShopRefresh> _data;
};

}  // namespace game
