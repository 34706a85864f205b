#include "engine/ui/SafeArea.h"

#include "engine/app/Screen.h"
#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(SafeArea, left, bottom, right, top)

void SafeArea::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  const Vec2 screen(Screen::width(), Screen::height());
  if (axis != 0 || !rect || screen.x <= 0 || screen.y <= 0) return;
  const Rect safe = Screen::safeArea();
  rect->SetAnchors({left ? safe.x / screen.x : 0, bottom ? safe.y / screen.y : 0},
                   {right ? safe.xMax() / screen.x : 1, top ? safe.yMax() / screen.y : 1});
  rect->SetOffsets({0, 0}, {0, 0});
}

uint64_t SafeArea::State() const {
  return (StateHash() << left << bottom << right << top << Screen::safeArea() << Screen::width()
                      << Screen::height())
      .value();
}

}  // namespace engine
