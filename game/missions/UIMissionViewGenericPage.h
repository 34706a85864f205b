#pragma once
#include <functional>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/missions/UIMissionViewPage.h"
#include "game/missions/npsMissionStar.h"
#include "game/run/Area.h"

namespace game {

struct MissionProgress;

// A mission that the player works on.
class UIMissionViewGenericPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewGenericPage, UIMissionViewPage)
 public:
  void SetMission(const MissionProgress* progress);
  void SetSelectState(bool shown) override;
  void SetMoveToButtonState(bool shown) override;
  void UICallback_Select();
  void UICallback_SelectNPS();
  void UICallback_MoveTo();

  Area MissionArea = Area::None;
  std::function<void(int slotIdx)> selectCall;  // in place of the video: a payment
  Ref<SceneObject> moveToButton;
  Ref<Image> moveToButtonIcon;
  Ref<npsMissionStar> missionStar;

 private:
  void MakeRoom(bool hasButton);

  Ref<Text> textNewTag, textMissionDesc;
  Ref<Image> imageDifficulty;
  Ref<SceneObject> doneMark, selectButton;
  float textEnd_ = 0;       // without a button
  bool leadsAway_ = false;  // to the mission's world
};

}  // namespace game
