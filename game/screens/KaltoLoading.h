#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Covers the screen while a service is asked for something that the player must wait for. It goes
// by itself when the answer does not come.
class KaltoLoading : public Component {
  COMPONENT(KaltoLoading, Component)
 public:
  static void ShowLoading(float displayTime);  // seconds; of several, the first to end closes it
  static void HideLoading();
  void ShowLoadingAutoClose(float displayTime);

 private:
  Routine CloseAfter(float displayTime);
};

}  // namespace game
