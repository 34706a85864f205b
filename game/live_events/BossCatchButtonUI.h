#pragma once
#include "engine/ui/Text.h"
#include "game/live_events/SpecialBossData.h"

namespace game {

struct EventData;

// Rides to the chosen boss; once the day's plays are used up, a video gives another one. After a
// boss's run it stands over the button for another run and takes its place when none is left.
class BossCatchButtonUI : public Component {
  COMPONENT(BossCatchButtonUI, Component)
 public:
  // ---- in the window
  void OnBossSelect(const EventData* payload);
  void RefreshCatchState();
  void OnCatchClick();
  void OnAdCatchClick();
  void OnNoAdCatchClick();

  // ---- after a run
  void InitEndGameUI(SceneObject* retryObj);
  void RefreshGameOverUI(const SpecialBossDataRef& boss);
  void OnEndGameAdCatchClick();

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void OnPlaysChange();
  void OnCaptureListener();
  void RefreshAdCatchInfo();
  void WatchForPlay();  // a video
  void SetRetryEnable(bool enable);

  bool IsBossMainUI = true;
  Ref<SceneObject> catchBtn, adCatchPanel, catchDisableBtn;
  Ref<Text> adCatchInfoTxt, adCatchInfoNoAdText;  // how many videos are left today
  Ref<SceneObject> retry_Button_button_under, retry_Button_button_topface;
  SpecialBossDataRef specialBossData;
};

}  // namespace game
