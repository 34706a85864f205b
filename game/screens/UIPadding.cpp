#include "game/screens/UIPadding.h"

#include "engine/app/Screen.h"
#include "engine/ui/Canvas.h"

namespace game {

FIELDS(UIPadding)

float UIPadding::Top(const RectTransform& part) {
  const Canvas* canvas = Canvas::Of(part);
  const float pixels = static_cast<float>(Screen::height()) - Screen::safeArea().yMax();
  return canvas && canvas->scaleFactor() > 0 ? pixels / canvas->scaleFactor() : 0;
}

}  // namespace game
