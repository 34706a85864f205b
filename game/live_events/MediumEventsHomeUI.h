#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The way to the tasks in the zoo, with the time that is left.
class MediumEventsHomeUI : public Component {
  COMPONENT(MediumEventsHomeUI, Component)
 public:
  void OnClick();

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDestroy() override;

 private:
  void Refresh();

  Needed<Text> timeText;
  Needed<SceneObject> notification;  // a reward waits
};

}  // namespace game
