#pragma once
#include <functional>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Two arrows that leaf through pages.
class SpecialBossNaviBaseUI : public Component {
  COMPONENT(SpecialBossNaviBaseUI, Component)
 public:
  virtual void Initialise() {}
  virtual void RefreshView();
  virtual void OnLeftClick();
  virtual void OnRightClick();

 protected:
  void OnCreate() override { Initialise(); }
  int selectIndex = 0, SelectMax = 0;  // the page, and the last one

 private:
  Needed<SceneObject> leftNavigationBtn, rightNavigationBtn;
};

}  // namespace game
