#pragma once
#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/core/economy/ShownCount.h"
#include "game/events/SpecialEventUIBase.h"

namespace game {

// How many presents there are in a boss's run: after a catch, while the game is paused and at the
// end.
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

 protected:
  void OnCreate() override { Initialise(); }

 private:
  Routine FlashPresentUpdate(bool isOverDisplay);
  void PlacePresents(Vec2 at);
  void UpdateText();
  void UpdateSize();

  Needed<Text> tokenText;
  Needed<LayoutElement> sizeAdjustElement;  // of the view of presents
  Vec2 placeInRun{0}, placeAfterRun{0};     // of that view: below the coins, beside the distance
  Vec2 placeInPause{0};                     // above the title
  float tokenDisplayTime = 3;               // seconds that it stays after counting

  ShownCount presentsShown;
  Routine counting_;
};

}  // namespace game
