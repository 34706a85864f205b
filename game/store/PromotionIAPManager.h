#pragma once
#include "game/core/Singleton.h"

namespace game {

// Shows the product that the shop promotes just now.
class PromotionIAPManager : public Singleton<PromotionIAPManager> {
  COMPONENT(PromotionIAPManager, Singleton<PromotionIAPManager>)
 public:
  void PopView();              // closes what it shows
  void GetPromotionProduct();  // looks for one now and then
};

}  // namespace game
