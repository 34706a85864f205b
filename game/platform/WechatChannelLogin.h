#pragma once
#include "engine/scene/SceneObject.h"
#include "game/platform/WechatLoginType.h"

namespace game {

// A button of a login screen: with which account.
class WechatChannelLogin : public Component {
  COMPONENT(WechatChannelLogin, Component)
 public:
  void login();

 protected:
  void OnCreate() override;  // WeChat's games hall only knows QQ

 private:
  Ref<SceneObject> loginScreen, loginButton;
  WechatLoginType account = WechatLoginType::Tourists;
};

}  // namespace game
