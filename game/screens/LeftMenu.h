#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

// The column of buttons on the left of the zoo. Many belong to one edition; each may be missing.
class LeftMenu : public Component {
  COMPONENT(LeftMenu, Component)
 public:
  void onBtnClick(std::string name);  // a button by its name, as LeftMenu.cpp lists them
  void OnShopClick();
  void OnMissionClick();
  void OnTraderClick();
  void OnTraderLockClick();
  void UIResponse_SwapZoo();
  void OnSwapZooLockClick();
  void OnEventClick();
  void OnHatClick();
  void OnUnlockMapClick();
  void OnWelfareClick();
  void OnMoreGame4399Click();

  void ChangeHatIcon();  // to the lasso's
  void UpdateLassoNew();
  static bool MissionButtonActive();  // there is a mission to work on
  static bool IsUnlockSwapZoo();

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnEnable() override;

 private:
  Routine MarkNewLassos();

  Ref<SceneObject> _btnUnlockMore, _btnMission, _btnTrader, _btnTraderLock, _btnSwapZoo,
      _btnSwapZooLock, _btnWelfare, _btnOppoCommunity, _btnMoreGame4399, _btnTXVXAchievement;
  Ref<Image> hatImage;
  Ref<Transform> uiTrans;  // of the screen controller
  Ref<SceneObject> lassoNew;
  Routine updateLassoNewEnumerator;
  std::string welfareAddress;
};

}  // namespace game
