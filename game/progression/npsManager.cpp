#include "game/progression/npsManager.h"

#include "engine/core/Log.h"
#include "game/progression/OnlineNpsData.h"

namespace game {

FIELDS(npsManager)

bool npsManager::IsActive() {
  NotBuilt("npsManager::IsActive");
  return false;
}
std::string npsManager::GetNpsABTestGroupId() {
  NotBuilt("npsManager::GetNpsABTestGroupId");
  return IsActive() ? "1" : "2";
}
OnlineNpsData& npsManager::onlineNpsData() {
  static OnlineNpsData data = [] {
    OnlineNpsData read;
    read.Init();
    return read;
  }();
  return data;
}
bool npsManager::CheckRequirementsMissions() const {
  NotBuilt("npsManager::CheckRequirementsMissions");
  return false;
}
bool npsManager::CheckRequirementsEnclosureUpgrades() const {
  NotBuilt("npsManager::CheckRequirementsEnclosureUpgrades");
  return false;
}
int npsManager::CloudUnlockRequirementMissionTarget() const {
  NotBuilt("npsManager::CloudUnlockRequirementMissionTarget");
  return 0;
}
int npsManager::CloudUnlockRequirementEnclosureTarget() const {
  NotBuilt("npsManager::CloudUnlockRequirementEnclosureTarget");
  return 0;
}
Area npsManager::LastNodeArea() const {
  NotBuilt("npsManager::LastNodeArea");
  return Area::Savannah;
}
int npsManager::GetAreaLevel(Area) const {
  NotBuilt("npsManager::GetAreaLevel");
  return 0;
}
bool npsManager::IsAnimalUnlocked(GenusName) const {
  NotBuilt("npsManager::IsAnimalUnlocked");
  return {};
}
bool npsManager::IsAnimalVariantUnlocked(const AnimalVariantMetaBase*) const {
  NotBuilt("npsManager::IsAnimalVariantUnlocked");
  return {};
}

bool npsManager::UnlockRequirementsMet(bool) const {
  engine::NotBuilt("npsManager::UnlockRequirementsMet");
  return {};
}
bool npsManager::IsAreaUnlocked(Area) const {
  engine::NotBuilt("npsManager::IsAreaUnlocked");
  return {};
}

void npsManager::Initialise() { NotBuilt("npsManager::Initialise"); }
void npsManager::OnTutorialComplete() { NotBuilt("npsManager::OnTutorialComplete"); }

int npsManager::GetAnimalUnlockNumber(const AnimalMeta*) const {
  engine::NotBuilt("npsManager::GetAnimalUnlockNumber");
  return {};
}

int npsManager::UnlockLevel() const {
  engine::NotBuilt("npsManager::UnlockLevel");
  return {};
}

bool npsManager::IsAtLevelMax() const {
  engine::NotBuilt("npsManager::IsAtLevelMax");
  return {};
}

Area npsManager::ActiveArea() const {
  engine::NotBuilt("npsManager::ActiveArea");
  return Area::None;
}
Area npsManager::LastArea() const {
  engine::NotBuilt("npsManager::LastArea");
  return Area::None;
}

bool npsManager::IsAirshipUnlocked(ZooAirshipType) const {
  engine::NotBuilt("npsManager::IsAirshipUnlocked");
  return {};
}

}  // namespace game
