#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Image;
class Slider;
class Text;
}  // namespace engine

namespace game {

class SpecialEventMissionData;

// One mission of an event: what it asks for, how far it is, what it pays.
class ChristmasMissionItemUI : public Component {
  COMPONENT(ChristmasMissionItemUI, Component)
 public:
  // isVideo: its reward costs a video.
  void RefreshView(SpecialEventMissionData* mission, bool isVideo);
  void OnGoToClick();
  void OnGetRewardClick();
  void OnGetVideoRewardClick();

 protected:
  void OnCreate() override;

 private:
  void UpdateMissionIconState();  // also when a video pays late
  void ReportVideo(const char* what) const;

  SpecialEventMissionData* missionData = nullptr;

  Needed<Image> rewardIcon;
  Needed<Text> rewardCount, missionDec, MissionProgress;
  Needed<Slider> missionSlider;
  Needed<SceneObject> goTo, Reward, GrayRewarded, VideoReward;
  bool isHasVideo = false;
};

}  // namespace game
