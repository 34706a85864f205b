#pragma once
#include "engine/scene/Component.h"
#include "engine/ui/CanvasGroup.h"
#include "game/Game.h"

namespace game {

// The pause menu's buttons.
class UIPause : public Component {
  COMPONENT(UIPause, Component)
 public:
  void UICallback_GameToZoo();
  void UICallback_Resume();
  void UICallback_SelfieBegin();

  Ref<CanvasGroup> lessons;  // say nothing meanwhile

 protected:
  void OnEnable() override { Quiet(true); }
  void OnDisable() override { Quiet(false); }

 private:
  void Quiet(bool on) {
    if (lessons) lessons->alpha = on ? 0.0f : 1.0f;
  }
};

}  // namespace game
