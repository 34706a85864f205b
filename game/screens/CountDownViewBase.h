#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// Base of buttons that show how long an offer still lasts.
class CountDownViewBase : public Component {
  COMPONENT(CountDownViewBase, Component)
 public:
  virtual void UpdateView() {}  // shows remainingTime

 protected:
  void OnUpdate() override;
  Ref<Text> timeCountDown;
  int remainingTime = 0;  // seconds
};

}  // namespace game
