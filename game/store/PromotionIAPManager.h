#pragma once
#include "game/core/Singleton.h"

namespace game {

// Shows the product that the shop promotes just now.
class PromotionIAPManager : public Singleton<PromotionIAPManager> {
  COMPONENT(PromotionIAPManager, Singleton<PromotionIAPManager>)
};

}  // namespace game
