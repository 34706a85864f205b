#include "game/progression/MapIsland.h"

#include "game/core/ColorPalette.h"

namespace game {

FIELDS(MapIsland, area, pictures, mistColor)

void MapIsland::Show(bool isOpen) {
  const Color color = isOpen ? Color() : ColorPalette::Instance()->GetColor(mistColor);
  for (const auto& picture : pictures)
    if (picture) picture->color = color;
}
void MapIsland::SetPicture(const SpriteRef& sprite) {
  for (const auto& picture : pictures)
    if (picture) picture->SetSprite(sprite);
}

}  // namespace game
