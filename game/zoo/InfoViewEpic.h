#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// On the card of the epic animals' home: the way to more of them, while there are any.
class InfoViewEpic : public Component {
  COMPONENT(InfoViewEpic, Component)
 public:
  void OnAdopt();
  void OnDisableAdopt() {}

 protected:
  void OnCreate() override;
  void OnEnable() override { RefreshStatus(); }

 private:
  void RefreshStatus();

  Needed<SceneObject> adoptButtonObject, disableAdoptButtonObject;
};

}  // namespace game
