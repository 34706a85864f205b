#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/core/LazySprite.h"
#include "game/core/Singleton.h"
#include "game/live_events/SpecialBossLocalData.h"
#include "game/live_events/SpecialBossOnlineData.h"
#include "game/missions/OfferBarProposal.h"
#include "game/run/Area.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class RewardData;
class SpecialBossMissionController;
class SpecialBossNotifyController;
class SpecialBossUIController;
class UIMissionViewOfferPage;
struct BossMission;
struct Mission;
struct SpecialBossVipTimesConfig;

// The boss challenge: a few runs a day to a boss in its own world. Taming it brings its animal, and
// from the second time on presents, to be exchanged for rewards.
//
//   SpecialBossManager.cpp           which bosses there are, the plays of the day, presents
//   SpecialBossMissionController     what a run asks: which world, animal and boss
//   SpecialBossUIController          windows, the counter in the run, the bars after it
//   SpecialBossNotifyController      offers the boss's animal once the player is back in the zoo
class SpecialBossManager : public Singleton<SpecialBossManager> {
  COMPONENT(SpecialBossManager, Singleton<SpecialBossManager>)
 public:
  bool IsEnable() const { return onlineData().IsEnable(); }  // the publisher has switched it on

  // ---- the bosses
  using BossPage = std::vector<SpecialBossDataRef>;
  using RewardPage = std::vector<std::shared_ptr<RewardData>>;
  const std::vector<SpecialBossDataRef>& specialBossDatas() const { return specialBossDatas_; }
  std::vector<BossPage> GetSpecialBossGroupDatas() const;  // those that are switched on
  std::vector<RewardPage> GetRewardGropuDatas() const;     // all that presents can buy
  const BossMission* GetBossMission(const SpecialBossData& boss) const;  // null if missing

  // ---- what the player's VIP level brings. Null: nothing.
  const std::vector<SpecialBossVipTimesConfig>& GetVipTimesConfigs() const;
  const SpecialBossVipTimesConfig* GetCurVipTimesConfig() const;
  const SpecialBossVipTimesConfig* GetNextVipTimesConfig() const;
  int GetVipExtraTimes() const;
  float GetVipRewardRatio() const;

  // ---- challenging one, and its plays
  void CheckSpecialBossNextDay();  // gives them back, in the zoo
  void Challenge(const SpecialBossDataRef& boss);
  void DeactivateSpecialBossMission();
  bool HasEnoughChallengeCount() const { return localData.HasEnoughChallengeCount(); }
  bool IsCanChallengeByAd() const { return localData.IsCanChallengeByAd(); }
  void UsePlayTimes() { localData.UsePlayTimes(); }
  void UseAdPlayTimes() { localData.UseAdPlayTimes(); }

  // ---- what the run asks
  bool bossMissionActivated() const { return localData.IsBossMissionActivated(); }
  Area bossMissionWorld() const;
  int bossMissionLevelID() const;  // -1 when there is none
  int GetActiveLevelId() const { return bossMissionLevelID(); }
  std::string GetActiveAnimalId() const;
  std::string GetActiveStartAnimalId() const;       // empty: the player's own
  AnimalVariantMetaBase* GetAnimalVariant() const;  // of the boss; null: there is none
  const Mission* GetActivateBossMission() const;    // null: there is none
  // Decides itself about its boss; then `handled` is true.
  bool CanCaptureAnimal(const Animal* animal, bool& handled) const;
  void OnCapture(Animal* animal);  // the boss itself: the challenge goes on, without a picture

  // ---- the game manager and the screens tell what happens
  void OnCaptureUIUpdate() const;  // the ring shows presents in place of hearts
  void OnGameTransition();
  void OnGameRetry();
  void OnGamePaused();
  void OnGameResumed();
  void OnEndGame();
  void Notification();  // at the end of a run
  void ShowGameUI();
  void HideGameUI();
  Routine OnZooTransition();

  // ---- presents
  int GetPresentValue() const { return localData.presentCollected; }
  void AddPresent(int value, bool isIap);  // to be saved by the caller
  void UsePresent(int value) { localData.presentCollected -= value; }
  void DoublePresent();
  void ResetPresentCollected();
  int GetPresentCollentedThisGame() const { return presentCollectedThisGame; }
  bool DoReward(const RewardData& reward);  // false, and said, when there are too few presents
  static bool IsTaken(const RewardData& reward);  // one can have it only once, and has it
  void OpenExchangeUI();

  // ---- a video multiplies those of the run
  std::vector<OfferBarProposal> GetOfferBarProposals();
  bool IsActiveEndDoublePresent() const;
  // A video was watched for that many.
  void RewardVideoDoubleTokens(UIMissionViewOfferPage* offerPage, int presents);

  SpecialBossLocalData localData;
  const SpecialBossOnlineData& onlineData() const { return onlineData_; }
  SpecialBossUIController& uIController();
  const SpecialBossMissionController& missionController() const;
  SpecialBossNotifyController& nofifyController();

  LazySprite presentIcon, exchangeIcon;
  std::string captureIconColor, captureFillColor;  // of the ring over a boss that brings presents

 protected:
  void OnCreate() override;

 private:
  std::optional<OfferBarProposal> OfferBarDoubleTokens();
  void HandleOfferBarDoubleTokens(UIMissionViewOfferPage* offerPage);

  std::string presentStorageName;  // of the counter of presents
  std::vector<BossMission> specialMission;
  std::vector<SpecialBossDataRef> specialBossDatas_;
  std::vector<SpecialBossVipTimesConfig> vipTimesConfigs;
  int presentCollectedThisGame = 0;
  bool multiplied_ = false;  // those of this run, by a video

  SpecialBossOnlineData onlineData_;
  std::shared_ptr<SpecialBossUIController> uIController_;
  mutable std::shared_ptr<SpecialBossMissionController> missionController_;
  std::shared_ptr<SpecialBossNotifyController> nofifyController_;
};

}  // namespace game
