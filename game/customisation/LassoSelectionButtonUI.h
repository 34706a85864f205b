#pragma once
#include "engine/scene/SceneObject.h"
#include "game/screens/SelectionButtonUI.h"

namespace engine {
class Text;
}

namespace game {

class LassoData;

// The buttons below the lassos: equip one that is owned, use a try, or get some.
class LassoSelectionButtonUI : public SelectionButtonUI {
  COMPONENT(LassoSelectionButtonUI, SelectionButtonUI)
 public:
  void RefreshView(const LassoData& lasso);  // of the one in the middle
  void ShowGetFreeLassoButton();             // for the lesson
  void GetFreeLassoOnlick();

  Needed<SceneObject> button_Get_Free;

 private:
  // Those with "Grey" say that the lasso is equipped.
  Needed<SceneObject> button_Equip_Grey, button_Equip_Times, button_Equip_Times_Grey, button_Get,
      salePanle;
  Needed<Text> timesText, timesTextGrey;
};

}  // namespace game
