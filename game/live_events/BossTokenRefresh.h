#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// How many presents the player has, in the windows.
class BossTokenRefresh : public Component {
  COMPONENT(BossTokenRefresh, Component)
 public:
  void RefreshPresentText();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  Needed<Image> tokenIcon;
  Needed<Text> tokenTxt;
};

}  // namespace game
