#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// Where the coins are taken, or the way to them.
class VIVOPrivilegeMainUI : public Component {
  COMPONENT(VIVOPrivilegeMainUI, Component)
 public:
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
  void OnLaunchVIVOGameCenter();
  void OnGetClick();
  void OnBackClick();

 protected:
  void OnEnable() override;
  void OnDisable() override { CancelCalls(); }

 private:
  void UpdateUIState();
  Needed<SceneObject> LaunchBtn, GetBtn, GetGreyBtn, GetPanel, OtherPanel;
  Needed<Text> OtherText;
};

}  // namespace game
