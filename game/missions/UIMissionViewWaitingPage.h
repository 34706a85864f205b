#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "game/missions/UIMissionViewPage.h"

namespace game {

// The row of a mission that waits in a queue: when it comes, and a video that brings one at once.
class UIMissionViewWaitingPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewWaitingPage, UIMissionViewPage)
 public:
  void Initialise(UIMissionView* view) override;
  void UICallback_Invoke();                            // its button
  static std::string secondToNormalTime(int seconds);  // "1h5m0s"

 protected:
  void OnUpdate() override;

 private:
  void ShowTime();

  Ref<Text> textTimer;
  int numberInQueue = 0;          // so many come before it
  float timeTillNextMission = 0;  // seconds
  bool initComplete = false;
};

}  // namespace game
