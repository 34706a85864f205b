// Missions that ask for prey or victims: can the animal that they are offered for do it, with its
// home just at the level that they ask for? Each is ridden through rows of them.
#include <gtest/gtest.h>

#include <algorithm>
#include <map>

#include "engine/core/Log.h"
#include "game/core/save/DataManager.h"
#include "game/course/Obstacle.h"
#include "game/missions/Mission.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/run/StatsManager.h"
#include "game/run/UpgradeContainer.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "tests/animals/AnimalRig.h"

namespace game {
namespace {

struct Wanted {
  MissionTask task;
  GenusName rider, victim;  // victim none: anybody of the world
  int homeLevel;
  auto operator<=>(const Wanted&) const = default;
};

int Done(MissionTask task) {
  const auto stats = StatsManager::Instance();
  return task == MissionTask::animalSmashed ? stats->animalsSmashed : stats->animalsEaten;
}

bool CanDo(const Wanted& wanted, GenusName victim) {
  AnimalRig rig;
  AnimalMeta* kind = AnimalManager::Instance()->GetAnimalMeta(wanted.rider);
  for (int i = 0; i < wanted.homeLevel; ++i)
    kind->animalUpgrades.ApplyModifier(kind->upgradeModifiers.at(static_cast<size_t>(i)));
  Animal* steed = rig.Mount(ToString(wanted.rider));
  steed->StartRoutine(steed->LandingBoost());  // as if the rider had jumped there
  for (int row = 0; row < 8; ++row)
    for (const float x : {-2.0f, 0.0f, 2.0f})  // some are too fast for that rider, so they stand
      rig.Make(ToString(victim), x, 20 + 22 * static_cast<float>(row))->state = AnimalState::idle;
  const int before = Done(wanted.task);
  rig.Run(12,
          [&] { return rig.player().state != PlayerState::riding || Done(wanted.task) > before; });
  return Done(wanted.task) > before;
}

TEST(PreyOfMissions, IsWithinReachOfTheAnimalsThatTheyAreOfferedFor) {
  Log::SetQuiet(true);
  DataManager::DeleteData();
  std::map<Wanted, std::string> all;  // and the first mission that wants it
  std::map<GenusName, std::vector<GenusName>> neighbours;
  {
    AnimalRig rig;
    MissionManager::Instance()->Initialise();
    for (const MissionControllerBase* missions :
         MissionManager::Instance()->GetMissionControllers())
      for (const auto& mission : missions->GetMissionPool()->All()) {
        if (mission->task != MissionTask::animalSmashed &&
            mission->task != MissionTask::animalEaten)
          continue;
        Wanted wanted{mission->task, GenusName::none, GenusName::none, 0};
        for (const MissionModifier& modifier : mission->modifiers)
          if (modifier.type == MissionModifierType::smashedAnimalIs ||
              modifier.type == MissionModifierType::eatenAnimalIs)
            wanted.victim = modifier.animalVariantsMeta.front()->genusName();
        for (const MissionAvailability& offer : mission->availabilities) {
          if (!offer.animalVariantMeta || offer.animalVariantMeta->genusName() == wanted.victim)
            continue;
          wanted.rider = offer.animalVariantMeta->genusName();
          if (offer.type == MissionAvailabilityType::genusUpgradeGreaterThan)
            wanted.homeLevel = std::max(0, static_cast<int>(offer.availableFloat) + 1);
        }
        if (wanted.rider == GenusName::none) continue;
        all.try_emplace(wanted, std::to_string(mission->id) + " " + mission->localizedDesc());
        for (const auto& kind :
             AnimalManager::Instance()->GetAnimalMeta(wanted.rider)->baseWorldMeta->animalsMeta)
          neighbours[wanted.rider].push_back(kind->genusName);
      }
  }
  EXPECT_GT(all.size(), 15u);
  for (const auto& [wanted, mission] : all) {
    const std::vector<GenusName> victims =
        wanted.victim == GenusName::none ? neighbours[wanted.rider] : std::vector{wanted.victim};
    EXPECT_TRUE(std::any_of(victims.begin(), victims.end(),
                            [&](GenusName victim) { return CanDo(wanted, victim); }))
        << mission << ": not on a " << ToString(wanted.rider) << " whose home has level "
        << wanted.homeLevel;
  }
}

}  // namespace
}  // namespace game
