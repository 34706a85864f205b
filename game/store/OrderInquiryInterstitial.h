#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The window in which players ask for orders that never arrived.
class OrderInquiryInterstitial : public Component {
  COMPONENT(OrderInquiryInterstitial, Component)
 public:
  void OnInquiry();
  // The player has not asked by hand yet: then an answer without orders is no news.
  static inline bool isAutoQueryLossOrder = true;
};

}  // namespace game
