#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// A button that buys a product and names its price.
class ShopRefresh : public Component {
  COMPONENT(ShopRefresh, Component)
 public:
  void RequestProductInfo();
  std::string purchaseId;
};

}  // namespace game
