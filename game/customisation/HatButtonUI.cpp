#include "game/customisation/HatButtonUI.h"

#include "engine/ui/Button.h"
#include "game/customisation/HatManager.h"

namespace game {

FIELDS(HatButtonUI, Button_Equip_Grey, Button_Equip_Locked)

void HatButtonUI::RefreshView(int index) {
  const auto hats = HatManager::Instance();
  const bool worn = hats->IsEquiped(index), won = hats->IsHatUnlocked(index);
  Button_Equip_Grey->SetActive(worn && won);
  Button_Equip_Locked->SetActive(!won);
  equipButton->object()->SetActive(!worn && won);
}

}  // namespace game
