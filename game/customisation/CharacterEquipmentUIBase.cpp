#include "game/customisation/CharacterEquipmentUIBase.h"

#include "engine/draw/Camera.h"
#include "game/customisation/PlayerCustomizer.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(CharacterEquipmentUIBase, uiType, iconSprite, playerPos)
HANDLERS(CharacterEquipmentUIBase, BackOnclick, EquipOnclick, EnterOnclick, GetTryTimesOnclick)

namespace {
void ShowStage(UIType type, bool shown) {
  if (!UIController::InstanceExists()) return;  // the scene ends
  const auto screens = UIController::Instance();
  const Ref<Camera>& camera =
      type == UIType::Character ? screens->playerCustomisationCamera : screens->hatSelectionCamera;
  if (camera) camera->object()->SetActive(shown);
}
}  // namespace

int CharacterEquipmentUIBase::CompareTo(const CharacterEquipmentUIBase& other) const {
  return uiType < other.uiType ? -1 : uiType > other.uiType ? 1 : 0;
}
void CharacterEquipmentUIBase::Init() {
  for (const char* own : {"Title", "toHatSelection", "HatButtonPanel/toPlayerCustomisation"})
    if (const auto part = object()->Find(own)) part->SetActive(false);
}
void CharacterEquipmentUIBase::Show() { object()->SetActive(true); }
void CharacterEquipmentUIBase::Hide() { object()->SetActive(false); }
void CharacterEquipmentUIBase::BackOnclick() { UIController::Instance()->HideHatSelection(); }

void CharacterEquipmentUIBase::OnEnable() {
  ShowStage(uiType, true);
  PlayerCustomizer::Instance()->StepOnStage(playerPos);
}
void CharacterEquipmentUIBase::OnDisable() {
  ShowStage(uiType, false);
  if (PlayerCustomizer::InstanceExists()) PlayerCustomizer::Instance()->StepDown();
}

}  // namespace game
