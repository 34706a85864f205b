#include "game/progression/UnlockAreaButtonRefrsh.h"

#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"

namespace game {

FIELDS(UnlockAreaButtonRefrsh, buyButton, purchasedButton, videoPreviewTrans, area)

void UnlockAreaButtonRefrsh::OnCreate() {
  UnlockAreaManager::Instance()->LoadVideoButton(area, videoPreviewTrans.get());
}
void UnlockAreaButtonRefrsh::OnUpdate() {
  const bool isOpen = ZooAirshipUpgradeManager::Instance()->IsAreaUnlocked(area);
  if (buyButton) buyButton->SetActive(!isOpen);
  if (purchasedButton) purchasedButton->SetActive(isOpen);
}

}  // namespace game
