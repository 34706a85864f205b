#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class SubscribeEffectNewItemUI;

// A row among the missions that tells what helps the player, whether it comes with a subscription
// or not.
class SubscribeEffectNewUI : public Component {
  COMPONENT(SubscribeEffectNewUI, Component)
 public:
  void RefreshSubscribeEffect();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  std::vector<Ref<SubscribeEffectNewItemUI>> subscribeNewItemViews;
};

}  // namespace game
