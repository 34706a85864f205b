#pragma once
#include <string>

#include "engine/core/Names.h"
#include "game/core/Singleton.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/run/kinds/GenusName.h"

namespace game {

struct ProductData;

// Reports coins, missions and purchases to the publisher, each in the way made for it.
class SpecialAnalyticManager : public Singleton<SpecialAnalyticManager> {
  COMPONENT(SpecialAnalyticManager, Singleton<SpecialAnalyticManager>)
 public:
  // ---- coins
  enum class UseType { UpdateAirship, UseCannon, UseRevive };
  void OnUse(UseType type, int gameCoins);
  void OnUpgradeAnimal(GenusName genus, int gameCoins);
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

  // ---- missions: those at hand begin with a run, and fail with it unless they are done
  static constexpr const char* TutorialMissionID = "-1";
  void MissionOnBegin();
  void MissionOnBegin(const std::string& missionId);
  void MissionOnCompleted(const std::string& missionId);
  void MissionOnFailed();

  // ---- real money
  void OnChargeRequest(const ProductData& data, PayType paymentType);
  void OnChargeSuccess(const ProductData& data);

  // Why a run ended.
  static constexpr const char* JUMPING_CRASH_HIT_GROUND = "JUMPING_CRASH_HIT_GROUND";
  static constexpr const char* HIT_ANIMAL = "HIT_ANIMAL";
  static constexpr const char* HIT_OBSTACLE = "HIT_OBSTACLE";  // ":" and the obstacle's name
  static constexpr const char* EATEN_BY_ANIMAL = "EATEN_BY_ANIMAL";
  static constexpr const char* FALL_OF_EDGE = "FALL_OF_EDGE";
  std::string failReason;  // of the last crash
};

}  // namespace game
