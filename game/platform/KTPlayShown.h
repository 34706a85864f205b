#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// On the button to the players' forum: hidden where there is none, marked when there is news.
class KTPlayShown : public Component {
  COMPONENT(KTPlayShown, Component)
 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void ShowNew() { SetNewActive(true); }
  void HideNew() { SetNewActive(false); }
  void SetNewActive(bool active);
  Ref<SceneObject> warningObject;  // the mark
};

}  // namespace game
