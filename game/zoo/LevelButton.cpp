#include "game/zoo/LevelButton.h"

#include "engine/scene/SceneObject.h"
#include "game/core/ColorPalette.h"

namespace game {

FIELDS(LevelButton, lockedInnerColor, unlockedInnerColor, focusInnerColor, node, ring, bar)

void LevelButton::ShowBar(bool shown) { bar->object()->SetActive(shown); }
void LevelButton::Paint(const Needed<Image>& part, const std::string& color) {
  part->color = ColorPalette::Instance()->GetColor(color);
}

}  // namespace game
