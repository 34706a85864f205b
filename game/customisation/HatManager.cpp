#include "game/customisation/HatManager.h"

#include "engine/core/Log.h"
#include "game/customisation/HatDef.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(HatManager)

void HatManager::LandOnAnimal(Animal*) { NotBuilt("HatManager::LandOnAnimal"); }

bool HatManager::IsHatUnlocked(int) const {
  NotBuilt("HatManager::IsHatUnlocked");
  return {};
}
int HatManager::GetHatIndexByName(const std::string&) const {
  NotBuilt("HatManager::GetHatIndexByName");
  return -1;
}
bool HatManager::HasRandomHat() const {
  NotBuilt("HatManager::HasRandomHat");
  return {};
}
int HatManager::RewardRandomHat(bool) {
  NotBuilt("HatManager::RewardRandomHat");
  return -1;
}
bool HatManager::UnlockSpecificHat(int) {
  NotBuilt("HatManager::UnlockSpecificHat");
  return {};
}
Routine HatManager::RewardHat(std::vector<int>) {
  NotBuilt("HatManager::RewardHat");
  co_return;
}
Routine HatManager::ExchangeHatCoroutine(Ref<SceneObject>, Ref<SceneObject>, int) {
  NotBuilt("HatManager::ExchangeHatCoroutine");
  co_return;
}
void HatManager::RewardHat(const std::vector<int>& hats, bool hasUnlockArea) {
  if (hats.empty()) return;
  if (!hasUnlockArea)
    StartRoutine(RewardHat(std::vector<int>(hats)));
  else
    for (const int hat : hats) UnlockSpecificHat(hat);
}

std::vector<Ref<AnimalMeta>> HatManager::CheckAllAnimalsForLevelUp() {
  engine::NotBuilt("HatManager::CheckAllAnimalsForLevelUp");
  return {};
}

int HatManager::numberOfUnlockedHats() const {
  engine::NotBuilt("HatManager::numberOfUnlockedHats");
  return {};
}
int HatManager::numberOfAvailableHats() const {
  engine::NotBuilt("HatManager::numberOfAvailableHats");
  return {};
}

int HatManager::GetExperienceInCurrentLevel(AnimalMeta*) const {
  NotBuilt("HatManager::GetExperienceInCurrentLevel");
  return 0;
}
float HatManager::GetExperienceRequiredForCurrentLevel(AnimalMeta*) const {
  NotBuilt("HatManager::GetExperienceRequiredForCurrentLevel");
  return 0;
}
float HatManager::CurrentLevelPercentageComplete(AnimalMeta*) const {
  NotBuilt("HatManager::CurrentLevelPercentageComplete");
  return 0;
}
std::string HatManager::GetHatRankString(AnimalMeta*) const {
  NotBuilt("HatManager::GetHatRankString");
  return {};
}
AnimalMeta* HatManager::GetMostProgressedAnimalInArea(Area) const {
  NotBuilt("HatManager::GetMostProgressedAnimalInArea");
  return nullptr;
}

}  // namespace game
