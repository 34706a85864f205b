#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The results of a run: what the player may do next.
class UIResults : public Component {
  COMPONENT(UIResults, Component)
 public:
  void UICallback_AnimalRename();
  void UICallback_SelfieBegin();
  void UICallback_SelfieEnd();
  void UICallback_SelfieEndZoo();
  void UICallback_Share();
  void UICallback_Retry();
  void UICallback_GameToZoo();
  void UICallback_ToggleBoost();
  bool ShouldShowBoostPanel() const;

 protected:
  void OnEnable() override;

 private:
  void ShowBoost(bool on);

  Ref<SceneObject> uiBoostRoot;
  Ref<Text> uiBoostTicketCount;
  Ref<SceneObject> uiBoostEnabled, uiBoostDisabled;
};

}  // namespace game
