#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// On the zoo's column of buttons: brings the season's own while the season is open, and tells once
// how seasons go.
class SpecialEventSideBarUI : public Component {
  COMPONENT(SpecialEventSideBarUI, Component)
 public:
  Ref<SceneObject> currentEventButton;

 protected:
  void OnEnable() override;
  void OnUpdate() override;
};

}  // namespace game
