#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The Arabic entry of the list of languages stands there in Arabic, whatever the player reads.
class ForceLanguages : public Component {
  COMPONENT(ForceLanguages, Component)
 protected:
  void OnStart() override;

 private:
  Ref<Text> arabicText;
};

}  // namespace game
