#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// How much of one world the player has seen: a row of the progress page.
class ProgressScreenWorld : public Component {
  COMPONENT(ProgressScreenWorld, Component)
 public:
  void UpdateProgress();
  bool IsAreaUnlocked() const;

  Area area = Area::None;

 private:
  Ref<Text> label;
  Ref<Slider> animalsFoundBar, babiesFoundBar, enclosureBar, hatsUnlockedBar;
  Ref<Text> animalsFoundText, babiesFoundText, enclosureText, hatsUnlockedText;
  Ref<Text> percentageText, longestRunText;
  bool spaceWorld = false;  // the space airship flies there
};

}  // namespace game
