#pragma once
#include "engine/ui/Button.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

class ZooWorldEnclosure;

// What the zoo tells of a park: what it adds to a ticket, what more would cost, and that its world
// may give the airship its looks.
class InfoViewParkEnclosure : public InfoViewBase {
  COMPONENT(InfoViewParkEnclosure, InfoViewBase)
 public:
  void UpdateCruiseValue() override;
  void UpdateView() override;
  void UIResponse_CycleParkLeft() { Cycle(false); }
  void UIResponse_CycleParkRight() { Cycle(true); }
  void UIResponse_ThemeSelected();

 private:
  static ZooWorldEnclosure* Park();  // the selected one; null if none
  void ShowThemeButtons(bool isTheme);

  Needed<SceneObject> bodyMain, bodyBuilt, bodyUnbuilt, bodyMax;
  Needed<Text> headerText, bodyText;
  Needed<Button> upgradeButton;
  Needed<Text> upgradeCostText;
  Needed<Button> buildButton;
  Needed<Text> buildCostText;
  Needed<Button> themeButton, themeButtonInactive;
  Ref<Button> themeButton2, themeButtonInactive2;  // a second pair
  Needed<Text> gainText;                           // what the next level brings
};

}  // namespace game
