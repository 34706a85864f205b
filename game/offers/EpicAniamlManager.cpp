#include "game/offers/EpicAniamlManager.h"

#include "game/core/EventTimer.h"
#include "game/offers/EpicCatAndDogPanel.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(EpicAniamlManager)

void EpicAniamlManager::OnCreate() { epicAnimalOnlineData.Init(); }
void EpicAniamlManager::OnStart() {
  if (startTime == 0) startTime = EventTimer::GetCurrentDays();
}

bool EpicAniamlManager::IsHasAnimal(const std::string& AnimalName) {
  return ZooManager::Instance()->HasAnimalById(AnimalName);
}

void EpicAniamlManager::RefreshAndSortEpicShopPanel() {
  const auto panel = UIController::Instance()->uiAnim->GetInChildren<EpicCatAndDogPanel>(true);
  if (!panel) return;  // the Chinese editions have a store of their own
  panel->object()->SetActive(IsEnable());
  panel->transform()->SetSiblingIndex(0);
}

}  // namespace game
