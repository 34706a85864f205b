#pragma once
#include <functional>

#include "engine/animation/Animator.h"
#include "game/Game.h"

namespace game {

// Something that plays once, and then goes.
class SubscribeActionCallBack : public Component {
  COMPONENT(SubscribeActionCallBack, Component)
 public:
  void SetActionCallBack(std::function<void()> action) { actionCallback = std::move(action); }

 protected:
  void OnEnable() override;

 private:
  Routine WaitForEnd();
  Ref<Animator> uiAnim;
  std::function<void()> actionCallback;
};

}  // namespace game
