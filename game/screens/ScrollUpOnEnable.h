#pragma once
#include "engine/scene/RectTransform.h"
#include "game/Game.h"

namespace engine {
class ScrollRect;
}

namespace game {

// When a screen opens, its list glides up to the top: the player sees that there is more.
class ScrollUpOnEnable : public Component {
  COMPONENT(ScrollUpOnEnable, Component)
 public:
  void ResetContentPosX() { Place(0, 0); }
  void ResetContentPosY() { Place(1, 0); }

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Place(int axis, float distance);
  bool isDue_ = false;  // once the pages beside it have gone: until then they take half the view
  bool firstVisit = true;
  Ref<ScrollRect> scrollRect;
  Ref<RectTransform> scrollContent;
  float scrollForce = 1500;    // canvas units a second
  float scrollDistance = 400;  // canvas units that it starts further down
  bool scrollOnce = false;
};

}  // namespace game
