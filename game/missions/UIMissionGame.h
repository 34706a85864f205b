#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The missions as a run shows them: while it is paused, and before it starts again.
class UIMissionGame : public Component {
  COMPONENT(UIMissionGame, Component)
 public:
  bool IsShown() const;
  void Show(bool isPaused);
  void Hide();
  void OnGameTransition();
  void OnZooTransition();

 private:
  Ref<SceneObject> zooButton, gameView, gameReplay;
  Ref<Transform> missionEffectSpawnTransform;
};

}  // namespace game
