#include "game/screens/UIColor.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/ColorPalette.h"

namespace game {

FIELDS(UIColor, colorName)

void UIColor::SetColor() {
  Graphic* graphic = Get<Image>();
  if (!graphic) graphic = Get<Text>();
  if (graphic) graphic->color = ColorPalette::Instance()->GetColor(colorName);
}

void UIColor::SetColor(const std::string& name) {
  colorName = name;
  SetColor();
}

}  // namespace game
