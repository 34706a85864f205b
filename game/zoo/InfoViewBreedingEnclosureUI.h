#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class EndGameBreedAnimialRefresh;

// A place of the breeding pen on the zoo's card. While it is seen, the baby comes when it is due.
class InfoViewBreedingEnclosureUI : public Component {
  COMPONENT(InfoViewBreedingEnclosureUI, Component)
 public:
  void UpdateView(int currentBreedCount);
  void RefreshAdInfo();
  void UIResponse_SkipBreeding();
  void UIResponse_AdReduceBreedingTime();

 protected:
  void OnUpdate() override;

 private:
  int breedingIndex = 0;
  Needed<Slider> breedingTimeProgress;
  Needed<Text> breedingTime, breedingSkipCost, breedingGenus;
  Needed<EndGameBreedAnimialRefresh> parents;
  Needed<SceneObject> adOptionObj, skipBtnObj;
  Needed<Text> adNormalText, adBreedSkipCost;
};

}  // namespace game
