#pragma once
#include "engine/ui/Text.h"
#include "game/missions/UIMissionViewPage.h"

namespace game {

struct MissionProgress;

// The boss that waits for the player, with a button that starts the run to it.
class UIMissionViewBossPage : public UIMissionViewPage {
  COMPONENT(UIMissionViewBossPage, UIMissionViewPage)
 public:
  void SetMission(const MissionProgress* progress);
  void UICallback_StartMission();

 private:
  Ref<Text> textMissionDesc, textButtonMissionDesc;
  Ref<SceneObject> buttonStartMission;
};

}  // namespace game
