#include "game/customisation/LassoSelectUI.h"

#include <algorithm>

#include "engine/ui/Image.h"

namespace game {

FIELDS(LassoSelectUI, leftArrow, rightArrow, iconImage)
HANDLERS(LassoSelectUI, LeftArrowOnClick, RightArrowOnClick)

void LassoSelectUI::InitUIBases() {
  characterEquipmentUIBases.clear();
  for (Transform* sibling : transform()->parent()->children())
    if (const auto screen = sibling->object()->Get<CharacterEquipmentUIBase>()) {
      characterEquipmentUIBases.emplace_back(screen);
      screen->Init();
    }
  std::sort(characterEquipmentUIBases.begin(), characterEquipmentUIBases.end(),
            [](const auto& a, const auto& b) { return a->CompareTo(*b) < 0; });
}

void LassoSelectUI::SelectUI(UIType type) {
  for (size_t i = 0; i < characterEquipmentUIBases.size(); ++i)
    if (characterEquipmentUIBases[i]->uiType == type) curIndex = static_cast<int>(i);
  ShowCurrent();
}
void LassoSelectUI::Step(int by) {
  curIndex = std::clamp(curIndex + by, 0, static_cast<int>(characterEquipmentUIBases.size()) - 1);
  ShowCurrent();
}
void LassoSelectUI::ShowCurrent() {
  CloseAllEquipmentUI();
  leftArrow->SetActive(curIndex > 0);
  rightArrow->SetActive(curIndex + 1 < static_cast<int>(characterEquipmentUIBases.size()));
  const auto& current = characterEquipmentUIBases[curIndex];
  iconImage->SetSprite(current->iconSprite);
  current->Show();
}
void LassoSelectUI::CloseAllEquipmentUI() {
  for (const auto& screen : characterEquipmentUIBases) screen->Hide();
}

}  // namespace game
