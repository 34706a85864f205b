#pragma once
#include "game/core/economy/ShownCount.h"
#include "game/events/SpecialEventUIBase.h"

namespace engine {
class CanvasGroup;
class LayoutElement;
class Text;
}  // namespace engine

namespace game {

// Counts the tokens up in a run, while they come and for a while after.
class SpecialEventGameUI_Generic : public SpecialEventUIBase {
  COMPONENT(SpecialEventGameUI_Generic, SpecialEventUIBase)
 public:
  void Initialise() override;
  void Show() override;
  void RefreshCount() override;
  void OnGameEnd() override;
  void OnGameRetry() override;

 protected:
  void OnUpdate() override;

 private:
  void AwaitResults(const SpecialEventBase& event);
  void Place(Vec2 place);
  Needed<Text> tokenText;
  Needed<LayoutElement> sizeAdjustElement;  // on the counter's bar
  Needed<CanvasGroup> fade;                 // there, too
  // Beside what else stands there: from the upper left corner, below 0 from the upper right one.
  Vec2 placeInRun{0}, placeAfterRun{0};
  float tokenDisplayTime = 3;         // s of real time that it stays
  bool countsWhatCameHidden = false;  // otherwise it jumps there when it is shown
  float untilResults_ = 0;            // s of real time
  bool staysNow_ = false;             // on the results
  ShownCount tokensShown;
  float tokenDisplayTimer = 0;
};

}  // namespace game
