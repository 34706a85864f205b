#pragma once
#include "engine/scene/SceneObject.h"
#include "game/screens/SelectionButtonUI.h"

namespace game {

// The buttons below the hats.
class HatButtonUI : public SelectionButtonUI {
  COMPONENT(HatButtonUI, SelectionButtonUI)
 public:
  void RefreshView(int index);  // of the hat in the middle

 private:
  Needed<SceneObject> Button_Equip_Grey, Button_Equip_Locked;  // worn already; not won yet
};

}  // namespace game
