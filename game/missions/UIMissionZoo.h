#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The missions as the zoo shows them.
class UIMissionZoo : public Component {
  COMPONENT(UIMissionZoo, Component)
 public:
  bool IsShown() const;
  void Show();
  void Hide();
  void OnGameTransition();
  void OnZooTransition();

 private:
  Ref<SceneObject> settingView;
};

}  // namespace game
