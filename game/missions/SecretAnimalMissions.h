#pragma once
#include <map>
#include <vector>

#include "game/core/Singleton.h"
#include "game/missions/Mission.h"

namespace game {

// Missions that nobody tells the player about; they bring out rare animals. Nothing is saved, and
// each run begins anew.
class SecretAnimalMissions : public Singleton<SecretAnimalMissions> {
  COMPONENT(SecretAnimalMissions, Singleton<SecretAnimalMissions>)
 public:
  void LoadWorld(Area area);
  void AddMissionProgress(MissionTask task, float amount);
  void EndRun();

 protected:
  void OnCreate() override;

 private:
  struct Secret {
    Mission mission;                       // its first availability names the animal
    std::vector<GenusName> animalsRidden;  // for those that want different ones
  };
  static void CompleteMission(Secret& secret);
  static void ClearMission(Secret& secret);

  std::vector<Mission> secretMissions;  // of all worlds
  std::map<Area, std::vector<Secret>> byWorld_;
  std::vector<Secret>* currentMissions = nullptr;  // null: the world has none
};

}  // namespace game
