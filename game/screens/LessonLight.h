#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/RectTransform.h"
#include "game/Game.h"

namespace game {

// On a panel: what of the screen stays bright while a lesson lets only one of its controls be
// pressed. It is what the lesson talks about.
class LessonLight : public Component {
  COMPONENT(LessonLight, Component)
 public:
  RectTransform& Area() { return area ? *area : *transform()->AsRect(); }

 private:
  Ref<RectTransform> area;  // none: the panel itself
};

}  // namespace game
