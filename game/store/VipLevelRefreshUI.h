#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ButtonFlash;

// A button with the player's VIP level. It marks that rewards wait.
class VipLevelRefreshUI : public Component {
  COMPONENT(VipLevelRefreshUI, Component)
 public:
  void OnVipClick();
  void OnShopCheckClick();  // the shop's closes the shop first

 protected:
  void OnCreate() override;
  void OnDestroy() override;
  void OnEnable() override { RefreshLevel(); }

 private:
  void RefreshLevel();
  void RefreshNotification();
  Ref<Text> vipText;
  Ref<SceneObject> notification;
  Ref<ButtonFlash> buttonFlash;
};

}  // namespace game
