#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class UIMissionView;

// One row of the missions' view.
class UIMissionViewPage : public Component {
  COMPONENT(UIMissionViewPage, Component)
 public:
  virtual void Initialise(UIMissionView* view);
  virtual void Cleanup() {}
  virtual void SetSelectState(bool /*shown*/) {}        // while a mission is picked for replacing
  virtual void SetMoveToButtonState(bool /*shown*/) {}  // leads to the mission's world

  Ref<UIMissionView> missionView;
  int slotIdx = -1;  // of the mission; -1: none
};

}  // namespace game
