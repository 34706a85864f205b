#pragma once
#include <vector>

#include "engine/ui/Image.h"
#include "game/core/Ease.h"
#include "game/core/Singleton.h"

namespace game {

class MissionBar;

// Ticks off the missions that a run completed and pays for them.
class MissionRewardScreen : public Singleton<MissionRewardScreen> {
  COMPONENT(MissionRewardScreen, Singleton<MissionRewardScreen>)
 public:
  // Ends when the player goes on, at once without a completed mission. `startDark`: another screen
  // was there before.
  Routine ShowMissions(bool startDark);
  void Continue();
  void Close();  // also when the player goes elsewhere

  // How bars come and go; times in seconds.
  float barInDelay = 0, barOutDelay = 0;  // from one to the next
  float barInDuration = 0, barOutDuration = 0;
  EaseType barInEase = EaseType::Linear, barOutEase = EaseType::Linear;

 private:
  std::vector<Ref<MissionBar>> bars;  // one a slot
  Ref<SceneObject> continueButton;
  Ref<Image> backing;
  Color backingColor;
  float fadeDuration = 0;  // seconds
  bool continuePressed = false;
};

}  // namespace game
