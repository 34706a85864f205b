#pragma once
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/live_events/SpecialBossLocalData.h"
#include "game/missions/OfferBarProposal.h"
#include "game/run/Area.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class UIMissionViewOfferPage;

// The boss challenge.
class SpecialBossManager : public Singleton<SpecialBossManager> {
  COMPONENT(SpecialBossManager, Singleton<SpecialBossManager>)
 public:
  std::vector<OfferBarProposal> GetOfferBarProposals() const;  // for the results of a run
  bool IsEnable() const;                                       // the publisher has switched it on
  void OnEndGame();
  void Notification();  // at the end of a run
  bool IsActiveEndDoublePresent() const;
  Routine OnZooTransition();
  bool bossMissionActivated() const;
  Area bossMissionWorld() const;
  int bossMissionLevelID() const;  // -1 when there is none
  std::string GetActiveAnimalId() const;
  std::string GetActiveStartAnimalId() const;  // empty: the player's own
  bool HasEnoughChallengeCount() const;        // plays are left
  void UsePlayTimes();                         // one of them
  void OnCaptureUIUpdate();
  void OnCapture(Animal* animal);  // the boss itself: the challenge goes on, without a picture
  AnimalVariantMetaBase* GetAnimalVariant() const;  // of the boss; null: there is none
  // Decides itself about its boss; then `handled` is true.
  bool CanCaptureAnimal(const Animal* animal, bool& handled) const;
  void DeactivateSpecialBossMission();
  void OnGameTransition();
  void OnGameRetry();
  void ShowGameUI();
  void HideGameUI();

  void AddPresent(int value, bool isIap);
  void RewardVideoDoubleTokens(UIMissionViewOfferPage* offerPage);  // a video was watched for it
  void OpenExchangeUI();
  SpecialBossLocalData localData;
};

}  // namespace game
