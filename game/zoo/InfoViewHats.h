#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "game/zoo/InfoViewBase.h"

namespace game {

// How well the player rides the selected kind, and which hats that has won.
class InfoViewHats : public InfoViewBase {
  COMPONENT(InfoViewHats, InfoViewBase)
 public:
  void OnTabPressed() override;
  void UpdateView() override;

 private:
  Needed<Text> hatGenusTitle, hatRankText, hatLevelXpText;
  Ref<Text> hatHowText;  // how to reach the next rank
  Needed<Slider> hatLevelUpBar;
  std::vector<Ref<Image>> hatsIcons;  // one a level
};

}  // namespace game
