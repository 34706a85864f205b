#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Says why something in the boss challenge does not go.
class BossTipsUI : public Component {
  COMPONENT(BossTipsUI, Component)
 public:
  void RefreshMsg(const std::string& message) { msgTxt->SetText(message); }
  void OnBackClick();

 private:
  Needed<Text> msgTxt;
};

}  // namespace game
