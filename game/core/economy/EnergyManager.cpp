#include "game/core/economy/EnergyManager.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/TimeManager.h"
#include "game/core/save/Cloud.h"
#include "game/course/LevelSpawner.h"
#include "game/customisation/LassoManager.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/UpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalPropertyController.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/store/VipManager.h"

namespace game {

FIELDS(EnergyManager, energyForOpenZoo, energyMaximum, energyDrainRate, playButton, noEnergyButton)

static bool OnSpaceAirship() {
  return ZooAirshipManager::Instance()->lastAirshipLoaded == ZooAirshipType::SPACE;
}

void EnergyManager::EarnEnergy(int energyEarnt, bool energyCapped) {
  if (energyEarnt <= 0) return;
  const int64_t before = Energy().Value();
  int64_t after = before + energyEarnt;
  if (energyCapped) after = std::max(before, std::min<int64_t>(after, energyMaximum));
  Energy().SetValue(after);
  Cloud::Provider().Storage.Save();
  UpdateState();
}

void EnergyManager::ClearEnergy() {
  Energy().SetValue(0);
  Cloud::Provider().Storage.Save();
  if (GM::Instance()->gameState == GameState::Zoo) UpdatePlayButtonState();
}

int EnergyManager::GetEnergyValue(const std::string& energyId) {
  if (energyId == "few_energys") return GetSmallValue();
  if (energyId == "pile_energys") return GetMedValue();
  if (energyId == "mountain_energys") return GetLargeValue();
  return 0;
}

// ---- a run

bool EnergyManager::IsDraining() const {
  const auto gm = GM::Instance();
  if (gm->gameState != GameState::Game || !OnSpaceAirship() ||
      gm->activeWorldState() != ActiveWorldState::Normal)
    return false;
  const PlayerState rider = Player::Instance()->state;
  return (rider == PlayerState::riding || rider == PlayerState::flying ||
          rider == PlayerState::landing) &&
         !TimeManager::Instance()->Paused();
}

void EnergyManager::OnUpdate() {
  if (IsDraining()) energyUsed += energyModifiedDrainRate * Clock::unscaledDt();
}

void EnergyManager::OnGameTransition() {
  energyUsed = 0;
  CalculateEnergyDrainRate();
}

void EnergyManager::OnGameEnd() {
  Energy().SetValue(std::max<int64_t>(0, Energy().Value() - static_cast<int64_t>(energyUsed)));
  Cloud::Provider().Storage.Save();
  energyUsed = 0;
}

static UpgradeKeys BabyKey(Area area) {
  switch (area) {
    case Area::olympus:
      return UpgradeKeys::babyGlobalSlowerEnergyDrainOlympus;
    case Area::insect:
      return UpgradeKeys::babyGlobalSlowerEnergyDrainInsect;
    case Area::greatwall:
      return UpgradeKeys::babyGlobalSlowerEnergyDrainGreatWall;
    default:
      return UpgradeKeys::babyGlobalSlowerEnergyDrain;
  }
}

void EnergyManager::CalculateEnergyDrainRate() {
  energyModifiedDrainRate = energyDrainRate;
  const WorldMeta* running = LevelSpawner::Instance()->LoadedWorldMeta();
  const WorldAnimalMeta* herd = running ? running->worldAnimalMeta() : nullptr;
  if (!herd) return;

  const auto upgrades = UpgradeManager::Instance();
  float saved = 0;
  const AnimalPropertyController& vips = VipManager::Instance()->animalPropertyController;
  for (const auto& kind : herd->animalsMeta) {
    if (!kind) continue;
    UpgradeValue stat = kind->animalUpgrades.GetUpgrade(UpgradeKeys::slowerEnergyDrain);
    vips.SetExpendEnergy(kind.get(), UpgradeKeys::slowerEnergyDrain, stat);
    saved += stat.Value();
  }
  energyModifiedDrainRate /= Clamp01(saved) + 1;

  const WorldMeta* selected = WorldManager::Instance()->GetSelectedWorld(ZooAirshipType::SPACE);
  const Area area = selected ? selected->area : Area::None;
  energyModifiedDrainRate /= upgrades->GetGlobalUpgrade(BabyKey(area)).Value() + 1;
  if (LassoManager::Instance()->HelpsInWorld())
    energyModifiedDrainRate /=
        1 + upgrades->GetGlobalUpgrade(UpgradeKeys::lassoSlowerEnergyDrain).Value();
}

// ---- the zoo

void EnergyManager::OnZooTransition() { UpdatePlayButtonState(); }

void EnergyManager::UpdateState() {
  UpdatePlayButtonState();
  OnEnergyChanged.Invoke();
}

void EnergyManager::UpdatePlayButtonState() {
  const bool canPlay = !OnSpaceAirship() || npsManager::IsActive() || HasEnergy();
  if (playButton) playButton->SetActive(canPlay);
  if (!noEnergyButton) return;
  noEnergyButton->SetActive(!canPlay);
  if (!canPlay) Report("noEnergyToPlay");
}

}  // namespace game
