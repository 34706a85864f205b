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
  void OnGetRewardClick() { AddReward(); }
  void OnGetVideoRewardClick();
  void AddReward();  // also when the video has been watched

  SpecialEventMissionData* missionData = nullptr;

 private:
  void UpdateMissionIconState();
  void ReportVideo(const char* what) const;

  Needed<Image> rewardIcon;
  Needed<Text> rewardCount, missionDec, MissionProgress;
  Needed<Slider> missionSlider;
  Needed<SceneObject> goTo, Reward, GrayRewarded, VideoReward;
  bool isHasVideo = false;
};

}  // namespace game
