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
  void OnLeftClick();
  void OnRightClick();
  std::function<void(size_t page)> OnNaviSelectDelegate;  // shows it

 protected:
  void OnCreate() override { Initialise(); }
  int selectIndex = 0, SelectMax = 0;  // the page, and the last one

 private:
  Needed<SceneObject> leftNavigationBtn, rightNavigationBtn;
};

}  // namespace game
