#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Two buttons in one place, of which the one that helps is shown: log in, log out.
class LoginGoogleController : public Component {
  COMPONENT(LoginGoogleController, Component)
 public:
  void OnLoginClick();
  void OnLogoutClick();

 protected:
  void OnCreate() override;
  void OnEnable() override { Refresh(); }

 private:
  void Refresh();
  Ref<SceneObject> loginBtn, logoutBtn;
};

}  // namespace game
