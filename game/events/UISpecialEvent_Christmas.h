#pragma once
#include "game/events/SpecialEventMenuUI_Generic.h"

namespace engine {
class Slider;
}

namespace game {

// How far it is to the next hat, and all of them.
class UISpecialEvent_Christmas : public SpecialEventMenuUI_Generic {
  COMPONENT(UISpecialEvent_Christmas, SpecialEventMenuUI_Generic)
 public:
  void Show() override;

 private:
  Needed<Slider> presentProgress;
  Needed<Text> presentCount;
};

}  // namespace game
