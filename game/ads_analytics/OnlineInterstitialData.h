#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// When an advertisement may fill the screen.
NAMED_ENUM(InterstitialTrigger, None, AirshipUnlocked, EndGame, GameToZoo, GameRetry)

// Which players full-screen advertisements may meet, and when: the online block "InterstitialData"
// switches the moments on. They leave players alone who have paid, and new ones for the first runs.
class OnlineInterstitialData {
 public:
  void Init();
  void InitInterstitial(bool tutorialComplete);  // the game has started
  void PlayStartEventTimer();                    // a run begins from the zoo
  static void SetTutorialCompleteTime();
  void SetIniterstitialPayment();  // the player has paid for something

  bool IsTriggerInterstital(InterstitialTrigger trigger) const;
  bool InterstitialIsAvailable() const;
  static void StartIntervalTime();  // one is shown

  bool newPlayerRule = false;  // the player began with this start of the game
  int currentGameCount = 0;    // runs that have ended since then
  bool enable = false;
  CloudInt intersisitalPayment{"intersisitalPayment", PersistenceType::Highest};

 private:
  bool IsAvailable() const;  // the player is no longer new, by the publisher's rule
  bool GetABTestValue() const;
  bool IsBeyondBeginning(int runs, int seconds) const;
  static bool CheckInCurrDay();  // the lessons ended today

  bool airshipUnlockedEnable = false, endGameEnable = false, gameToZooEnable = false,
       gameRetry = false;
  bool isFirstPlay = true;
};

}  // namespace game
