#include "game/zoo/ParkManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ParkManager)

bool ParkManager::AreParksUnlocked() const {
  engine::NotBuilt("ParkManager::AreParksUnlocked");
  return {};
}
int ParkManager::GetParkLevel(int) const {
  engine::NotBuilt("ParkManager::GetParkLevel");
  return {};
}

int ParkManager::GetUpgradeParkCost(Area) const {
  engine::NotBuilt("ParkManager::GetUpgradeParkCost");
  return {};
}

int ParkManager::UpgradeParkLevel(Area) {
  engine::NotBuilt("ParkManager::UpgradeParkLevel");
  return {};
}

int ParkManager::GetTicketValue(Area, bool) const {
  engine::NotBuilt("ParkManager::GetTicketValue");
  return {};
}

void ParkManager::ResetEnclosures() { engine::NotBuilt("ParkManager::ResetEnclosures"); }

void ParkManager::SetAirshipThemeOverride(ZooAirshipType, Area) {
  engine::NotBuilt("ParkManager::SetAirshipThemeOverride");
}

int ParkManager::GetAirshipThemeOverride(ZooAirshipType) {
  engine::NotBuilt("ParkManager::GetAirshipThemeOverride");
  return {};
}

Area ParkManager::GetAirshipThemeOverrideAsArea(ZooAirshipType) {
  engine::NotBuilt("ParkManager::GetAirshipThemeOverrideAsArea");
  return {};
}

void ParkManager::npsOnActiveNodeUnlocked() {
  engine::NotBuilt("ParkManager::npsOnActiveNodeUnlocked");
}

void ParkManager::OnCreate() { engine::NotBuilt("ParkManager::OnCreate"); }

CloudInt& ParkManager::ThemeOverride(ZooAirshipType airshipType) {
  return themeOverrides
      .try_emplace(airshipType, ToString(airshipType) + "_themeOverride", PersistenceType::Latest,
                   -1)
      .first->second;
}

}  // namespace game
