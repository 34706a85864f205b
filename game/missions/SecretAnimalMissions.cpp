#include "game/missions/SecretAnimalMissions.h"

#include "engine/core/Log.h"
#include "game/course/AnimalSpawner.h"
#include "game/run/GM.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/screens/TutorialController.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(SecretAnimalMissions, secretMissions)

void SecretAnimalMissions::OnCreate() {
  for (Mission& mission : secretMissions) {
    mission.FindAnimals();
    byWorld_[mission.areaReq].push_back({mission, {}});
  }
}

void SecretAnimalMissions::LoadWorld(Area area) {
  const auto found = byWorld_.find(area);
  currentMissions = found == byWorld_.end() ? nullptr : &found->second;
}

void SecretAnimalMissions::AddMissionProgress(MissionTask task, float amount) {
  if (!currentMissions || (task != MissionTask::animalTamed && GM::FightsBoss())) return;
  for (Secret& secret : *currentMissions) {
    Mission& mission = secret.mission;
    if (mission.task != task) continue;
    bool allClear = true;  // all are asked: some remember something
    for (MissionModifier& modifier : mission.modifiers)
      allClear = mission.ModifierCheck(modifier, secret.animalsRidden) && allClear;
    if (allClear) {
      mission.progress += amount;
      if (mission.progress >= mission.taskTarget) CompleteMission(secret);
    } else if (mission.resetCondition == MissionResetCondition::streak) {
      mission.progress = 0;
      secret.animalsRidden.clear();
    }
  }
}

void SecretAnimalMissions::EndRun() {
  if (!currentMissions) return;
  for (Secret& secret : *currentMissions) ClearMission(secret);
}

void SecretAnimalMissions::CompleteMission(Secret& secret) {
  const Mission& mission = secret.mission;
  if (mission.availabilities.empty()) {
    Log::Error("Please check missionId : {}, area : {} , availabilities config !!!", mission.id,
               ToString(mission.areaReq));
  } else if (const auto& animal = mission.availabilities.front().animalVariantMeta;
             animal && !GM::FightsBoss() && TutorialController::IsComplete() &&
             ZooManager::Instance()->GetGenusAnimalCount(animal->genusName(), false, true) > 0) {
    AnimalSpawner::Instance()->SpawnSpecificAnimal(animal.get());
  }
  ClearMission(secret);
}

void SecretAnimalMissions::ClearMission(Secret& secret) {
  secret.mission.progress = 0;
  for (MissionModifier& modifier : secret.mission.modifiers)
    if (modifier.type == MissionModifierType::withoutJumping) modifier.availableFloat = 0;
  secret.animalsRidden.clear();
}

}  // namespace game
