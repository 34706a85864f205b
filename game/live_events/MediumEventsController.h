#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class MediumEventsMainUI;

// Brings the button of the tasks into the zoo, and their window when it is asked for.
class MediumEventsController : public Component {
  COMPONENT(MediumEventsController, Component)
 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  void ShowMainUI();
  void HideMainUI();
  Ref<MediumEventsMainUI> mainUI;
};

}  // namespace game
