#include "game/customisation/CharacterEquipmentUIBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CharacterEquipmentUIBase)

void CharacterEquipmentUIBase::BackOnclick() { NotBuilt("CharacterEquipmentUIBase::BackOnclick"); }
void CharacterEquipmentUIBase::EquipOnclick() {
  NotBuilt("CharacterEquipmentUIBase::EquipOnclick");
}
void CharacterEquipmentUIBase::EnterOnclick() {
  NotBuilt("CharacterEquipmentUIBase::EnterOnclick");
}

}  // namespace game
