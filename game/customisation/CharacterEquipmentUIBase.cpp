#include "game/customisation/CharacterEquipmentUIBase.h"

#include "game/screens/UIController.h"

namespace game {

FIELDS(CharacterEquipmentUIBase, uiType, iconSprite)
HANDLERS(CharacterEquipmentUIBase, BackOnclick, EquipOnclick, EnterOnclick, GetTryTimesOnclick)

int CharacterEquipmentUIBase::CompareTo(const CharacterEquipmentUIBase& other) const {
  return uiType < other.uiType ? -1 : uiType > other.uiType ? 1 : 0;
}
void CharacterEquipmentUIBase::Show() { object()->SetActive(true); }
void CharacterEquipmentUIBase::Hide() { object()->SetActive(false); }
void CharacterEquipmentUIBase::BackOnclick() { UIController::Instance()->HideHatSelection(); }

}  // namespace game
