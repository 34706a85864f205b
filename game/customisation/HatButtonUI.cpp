#include "game/customisation/HatButtonUI.h"

#include "engine/ui/Button.h"
#include "game/customisation/HatManager.h"

namespace game {

FIELDS(HatButtonUI, Button_Equip_Grey, Button_Equip_Locked)

void HatButtonUI::RefreshView(int index) {
  const auto hats = HatManager::Instance();
  Button_Equip_Grey->SetActive(hats->IsEquiped(index));
  equipButton->object()->SetActive(!hats->IsEquiped(index));
  Button_Equip_Locked->SetActive(!hats->IsHatUnlocked(index));
}

}  // namespace game
