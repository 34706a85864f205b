#include "game/customisation/CharacterEquipmentSettingUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CharacterEquipmentSettingUI)

void CharacterEquipmentSettingUI::Show(bool) {
  engine::NotBuilt("CharacterEquipmentSettingUI::Show");
}
void CharacterEquipmentSettingUI::Hide() { engine::NotBuilt("CharacterEquipmentSettingUI::Hide"); }

}  // namespace game
