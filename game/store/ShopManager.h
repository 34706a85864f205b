#pragma once
#include "game/core/Singleton.h"

namespace game {

// Builds the store's pages for the Chinese editions.
class ShopManager : public Singleton<ShopManager> {
  COMPONENT(ShopManager, Singleton<ShopManager>)
};

}  // namespace game
