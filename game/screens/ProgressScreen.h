#pragma once
#include <vector>

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ProgressScreenWorld;

// How much of the game the player has seen: totals, bars, a few numbers by chance, and every world.
class ProgressScreen : public Component {
  COMPONENT(ProgressScreen, Component)
 public:
  void UpdateProgress();
  void Share();  // a picture of the page

  bool firstVisit = true;

 protected:
  void OnCreate() override;

 private:
  void ShowTotals();
  void ShowRandomStatistics();

  Ref<Text> totalPercentageText, totalLongestRunText, totalMoneyEarnedText, totalZooValueText,
      totalMissionsCompletedText;
  std::vector<Ref<Text>> randomStatisticText;  // seven at most
  Ref<Slider> animalsFoundBar, animalsTotalFoundBar, babiesFoundBar, enclosureBar, hatsUnlockedBar,
      bossMissionBar, parksBar, endangeredAnimalsFoundBar, endangeredBabiesFoundBar;
  Ref<Text> animalsFoundText, animalsTotalFoundText, babiesFoundText, enclosureText,
      hatsUnlockedText, bossMissionText, parksText, endangeredAnimalsFoundText,
      endangeredBabiesFoundText;
  std::vector<Ref<ProgressScreenWorld>> worlds;  // in the order of the page
};

}  // namespace game
