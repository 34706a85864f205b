#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/kinds/GenusName.h"

namespace game {

// Reports coins, missions and purchases to the publisher.
class SpecialAnalyticManager : public Singleton<SpecialAnalyticManager> {
  COMPONENT(SpecialAnalyticManager, Singleton<SpecialAnalyticManager>)
 public:
  void MissionOnFailed();
  void OnUpgradeAnimal(GenusName genus, int gameCoins);
  void OnUse(const std::string& type, int gameCoins);
  // Why a run ended.
  static constexpr const char* HIT_ANIMAL = "HIT_ANIMAL";
  static constexpr const char* HIT_OBSTACLE = "HIT_OBSTACLE";  // ":" and the obstacle's name

  static constexpr const char* TutorialMissionID = "-1";

  void MissionOnBegin();
  void MissionOnBegin(const std::string& missionId);
  void MissionOnCompleted(const std::string& missionId);
  std::string failReason;  // of the last crash

  // Where coins come from.
  enum class RewardType {
    MapPick,
    AnimalSpawn,
    MissionReward,
    OpenBusiness,
    EndRunAdDoubleCoin,
    PunterPick,
    KTPlayReward
  };
  void OnReward(int gameCoins, RewardType source);
};

}  // namespace game
