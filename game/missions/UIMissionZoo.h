#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class UIMissionView;

// The missions as the zoo shows them.
class UIMissionZoo : public Component {
  COMPONENT(UIMissionZoo, Component)
 public:
  bool IsShown() const { return isShown; }
  void Show();
  void Hide();
  void OnGameTransition();
  void OnZooTransition();

 protected:
  void OnCreate() override;

 private:
  Ref<SceneObject> settingView;
  Ref<UIMissionView> missionView;
  bool isShown = false;
};

}  // namespace game
