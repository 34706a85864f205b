#pragma once
#include <string>

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/events/SpecialEventUIBase.h"

namespace game {

class Animal;
class EffectsEvent;
class SpecialBossData;

// A boss's run on the screen: who has arrived, how the fight ended, and how many presents there
// are: after a catch, while the game is paused and at the end.
class SpecialBossGameUI : public SpecialEventUIBase {
  COMPONENT(SpecialBossGameUI, SpecialEventUIBase)
 public:
  void Initialise() override;
  void Show() override;
  void OnGameEnd() override;
  void OnGameRetry() override;
  void OnGamePaused() override;
  void OnGameResumed() override;

  void ShowPresentView(int times);  // those of the run, that many times, and all
  void HidePresentView();
  // To the new total. isOverDisplay: it stays afterwards.
  void CountUp(bool isOverDisplay);

  void AnnounceBoss();  // he is coming
  void CelebrateCatch(const SpecialBossData& boss, int presents, Animal* animal);

 protected:
  void OnCreate() override { Initialise(); }

 private:
  Routine FlashPresentUpdate(bool isOverDisplay);
  void PlacePresents(Vec2 at);
  void UpdateText();
  void UpdateSize();
  void Announce(const std::string& title, const std::string& more);
  Routine ShowWords();
  void HideWords();

  Needed<Text> tokenText;
  Needed<LayoutElement> sizeAdjustElement;  // of the view of presents
  Vec2 placeInRun{0}, placeAfterRun{0};     // of that view: below the coins, beside the distance
  Vec2 placeInPause{0};                     // above the title
  Vec2 placeAfterSeasonRun{0};              // below the season's tokens
  float tokenDisplayTime = 3;               // seconds that it stays after counting
  Needed<SceneObject> words;                // in the middle of the screen, for a moment
  Needed<Text> wordsTitle, wordsMore;
  float wordsTime = 1.8f;  // seconds
  Ref<EffectsEvent> catchEffect;

  bool isShowing = false;
  float currentTokensShown = 0;
  int previousTokensShown = 0;  // the last number that ticked
  Routine counting_, saying_;
};

}  // namespace game
