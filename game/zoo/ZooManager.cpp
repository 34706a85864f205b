#include "game/zoo/ZooManager.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "game/run/AnimalManager.h"
#include "game/run/AnimalVariantMeta.h"

namespace game {

FIELDS(ZooManager)

bool ZooManager::HasAnimal(const AnimalVariantMetaBase*) const {
  NotBuilt("ZooManager::HasAnimal");
  return {};
}
bool ZooManager::IsAnimalTamed(const AnimalVariantMetaBase*) const {
  NotBuilt("ZooManager::IsAnimalTamed");
  return {};
}
bool ZooManager::CanCaptureAnimal(const AnimalVariantMetaBase*) {
  NotBuilt("ZooManager::CanCaptureAnimal");
  return {};
}
bool ZooManager::CanCaptureAnimal(const Animal*, bool) {
  NotBuilt("ZooManager::CanCaptureAnimal");
  return {};
}
std::vector<AnimalVariantMeta*> ZooManager::GetGenusUnlockedVariantsMeta(GenusName) const {
  NotBuilt("ZooManager::GetGenusUnlockedVariantsMeta");
  return {};
}
int ZooManager::GetGenusUpgradeLevel(GenusName) const {
  NotBuilt("ZooManager::GetGenusUpgradeLevel");
  return {};
}
int ZooManager::GetGenusMaxUpgradeLevel(GenusName) const {
  NotBuilt("ZooManager::GetGenusMaxUpgradeLevel");
  return {};
}
int ZooManager::GetNPSEnclosureBuildCostRounded(const AnimalMeta*) const {
  NotBuilt("ZooManager::GetNPSEnclosureBuildCostRounded");
  return {};
}
int ZooManager::GetGenusAnimalCount(GenusName, bool, bool) const {
  NotBuilt("ZooManager::GetGenusAnimalCount");
  return 0;
}
int ZooManager::GetInitialGenusCount() const {
  NotBuilt("ZooManager::GetInitialGenusCount");
  return {};
}

AnimalVariantMetaBase* ZooManager::GetStartingAnimal() {
  NotBuilt("ZooManager::GetStartingAnimal");
  return AnimalManager::Instance()->GetAnimalVariant("buffalo0");
}
AnimalVariantMetaBase* ZooManager::GetCompanionAnimal() {
  NotBuilt("ZooManager::GetCompanionAnimal");
  return {};
}

int ZooManager::AnimalCountTotal() const {
  NotBuilt("ZooManager::AnimalCountTotal");
  return 2;  // after the lessons
}
void ZooManager::SetStartingAnimal(AnimalVariantMetaBase*, bool) {
  NotBuilt("ZooManager::SetStartingAnimal");
}

int ZooManager::GetAverageTourValue() const {
  NotBuilt("ZooManager::GetAverageTourValue");
  return {};
}
int ZooManager::GetAverageTourValueForIAP() const {
  NotBuilt("ZooManager::GetAverageTourValueForIAP");
  return {};
}
int ZooManager::GetTotalTicketCost(bool) const {
  NotBuilt("ZooManager::GetTotalTicketCost");
  return {};
}
int ZooManager::GetPassengerCount() {
  NotBuilt("ZooManager::GetPassengerCount");
  return {};
}
int ZooManager::GetFamilyCount(int) const {
  NotBuilt("ZooManager::GetFamilyCount");
  return {};
}
int ZooManager::GetNiceRoundedNumber(float startingValue) {
  if (startingValue < 1) return 0;
  const int magnitude = static_cast<int>(std::log10(startingValue));
  const int lead = static_cast<int>(startingValue / std::pow(10.0f, static_cast<float>(magnitude)));
  int step = static_cast<int>(std::pow(10.0f, static_cast<float>(magnitude - 1)));
  if (lead < 3) step /= 2;
  step = std::max(step, 5);
  return step * RoundToInt(startingValue / static_cast<float>(step));
}
bool ZooManager::HasAnimalById(const std::string&) const {
  NotBuilt("ZooManager::HasAnimalById");
  return {};
}
void ZooManager::RewardRandomAnimal(int, bool) { NotBuilt("ZooManager::RewardRandomAnimal"); }
ZooAnimal* ZooManager::AddIndividualAnimal(AnimalVariantMetaBase*, const std::string&, bool) {
  NotBuilt("ZooManager::AddIndividualAnimal");
  return {};
}

}  // namespace game
