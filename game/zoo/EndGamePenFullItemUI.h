#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class EndGameBreedAnimialRefresh;

// A place of the breeding pen after a run, and the ways to free it: the baby comes at once, for
// coins or a video, or the pair is let go.
class EndGamePenFullItemUI : public Component {
  COMPONENT(EndGamePenFullItemUI, Component)
 public:
  void UIResponse_BreedFullSkip();
  void UIResponse_BreedFullCancel();
  void UIResponse_BreedAdReduceTime();

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void ShowTime();
  bool VideoFinishesIt() const;

  int breedingIndex = 0;
  Needed<Text> currentBreedTimer, fastForwardCostText, fastForwardCostText2;
  Needed<Slider> currentBreedSlider;
  Needed<SceneObject> cancelButton, cannotCancelButton, skipButton, cannotSkipButton;
  Needed<EndGameBreedAnimialRefresh> endGameBreedAnimialRefresh;
  Needed<SceneObject> adOptionsObj;
  Needed<Text> adNormalText;
};

}  // namespace game
