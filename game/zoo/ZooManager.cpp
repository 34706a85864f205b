#include "game/zoo/ZooManager.h"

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

}  // namespace game
