#pragma once
#include "engine/core/Names.h"
#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/store/PageTarget.h"

namespace game {

// From where players come into the shop.
NAMED_ENUM(ShopButtonType, HomeButton, Sale, LackCoins, LackEnergy, SpaceBuilding, RegularBuilding)

// Opens the shop at a page: a thing in the world when it is tapped, a button by its click
// ("UIOpenShop.UIResponse_OpenShopToPage").
class UIOpenShop : public Component {
  COMPONENT(UIOpenShop, Component)
 public:
  void UIResponse_OpenShopToPage();

  PageTarget target = PageTarget::Coins;
  ShopButtonType btType = ShopButtonType::HomeButton;

 protected:
  void OnPointerClick(PointerEvent& touch) override;

 private:
  void Analytic();
};

}  // namespace game
