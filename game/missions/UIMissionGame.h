#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class UIMissionView;

// The missions as a run shows them: while it is paused, and before it starts again.
class UIMissionGame : public Component {
  COMPONENT(UIMissionGame, Component)
 public:
  bool IsShown() const { return isShown; }
  void Show(bool isPaused);
  void Hide();
  void OnGameTransition();
  void OnZooTransition();
  void UICallback_ReturnToZoo();
  void FlashMissionProgress(int progress, int target);  // when something has counted

 private:
  Ref<SceneObject> zooButton, gameView;
  Ref<SceneObject> gameReplay;  // starts the run
  Ref<UIMissionView> missionList;
  Ref<SceneObject> missionProgressEffect;
  Ref<Transform> missionEffectSpawnTransform;
  bool isShown = false;
};

}  // namespace game
