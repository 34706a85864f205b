#include "game/screens/ProgressScreenWorld.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/course/LevelSpawner.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/ProgressBars.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ProgressScreenWorld, label, area, animalsFoundBar, animalsFoundText, babiesFoundBar,
       babiesFoundText, enclosureBar, enclosureText, hatsUnlockedBar, hatsUnlockedText,
       percentageText, longestRunText, spaceWorld)

void ProgressScreenWorld::UpdateProgress() {
  const auto index = static_cast<int>(area);
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByIdx(index);
  label->SetText(world && IsAreaUnlocked() ? world->areaNameLocalized() : "???");

  KindsProgress all;
  if (world) all.Add(world->worldAnimalMeta());
  const int found = std::clamp(all.found, 0, all.foundMax);
  const int babies = std::clamp(all.babies, 0, all.babiesMax);
  const int hats = std::clamp(all.hats, 0, all.hatsMax);
  const int upgrades =
      std::clamp(ZooManager::Instance()->GetTotalUpgradeCount(area), 0, all.upgradesMax);
  ShowProgress(animalsFoundBar, animalsFoundText, "progressAnimalsFound", found, all.foundMax);
  ShowProgress(babiesFoundBar, babiesFoundText, "progressBabiesBred", babies, all.babiesMax);
  ShowProgress(enclosureBar, enclosureText, "progressEnclosureUpgrades", upgrades, all.upgradesMax);
  ShowProgress(hatsUnlockedBar, hatsUnlockedText, "progressHatsUnlocked", hats, all.hatsMax);
  percentageText->SetText(Percent(found + babies + hats + upgrades,
                                  all.upgradesMax + all.hatsMax + all.babiesMax + all.foundMax));

  const auto& best = LevelSpawner::Instance()->bestDistances;
  const int longest =
      static_cast<size_t>(index) < best.size() ? best[static_cast<size_t>(index)].Value() : 0;
  longestRunText->SetText(fmt::format("{} {}{}", Localisation::Term("HighScoreFlagHint"), longest,
                                      Localisation::Term("Meter")));
}

bool ProgressScreenWorld::IsAreaUnlocked() const {
  if (npsManager::IsActive()) return npsManager::Instance()->IsAreaUnlocked(area);
  if (spaceWorld) return ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
  auto* ship = ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
  return ship && ship->LastUnlockedAreaIdx() >= static_cast<int>(area);
}

}  // namespace game
