#include "game/offers/EpicAniamlManager.h"

#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(EpicAniamlManager)

void EpicAniamlManager::OnCreate() { epicAnimalOnlineData.Init(); }

bool EpicAniamlManager::IsPlayInterstitial() const {
  return !IsEnable() || !(IsHasAnimal("cat") || IsHasAnimal("dog"));
}
bool EpicAniamlManager::IsHasAnimal(const std::string& AnimalName) {
  return ZooManager::Instance()->HasAnimalById(AnimalName);
}
void EpicAniamlManager::RefreshAndSortEpicShopPanel() {
  NotBuilt("EpicAniamlManager::RefreshAndSortEpicShopPanel");
}

}  // namespace game
