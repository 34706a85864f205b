#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The pause menu: its buttons, and a screen without the words of a lesson.
class UIPause : public Component {
  COMPONENT(UIPause, Component)
 public:
  void UICallback_GameToZoo();
  void UICallback_Resume();
  void UICallback_SelfieBegin();

 protected:
  void OnEnable() override { ShowLesson(false); }
  void OnDisable() override { ShowLesson(true); }

 private:
  void ShowLesson(bool shown);
};

}  // namespace game
