#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/core/online/OnlineDataBase.h"

namespace game {

// A page of one Chinese shop, with its other games and gifts.
class MoreGame4399 : public Component {
  COMPONENT(MoreGame4399, Component)
 public:
  static OnlineDataBase& online4399HandOutData();
  void OnCloseClick();

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  std::string loadUrl;  // unless the publisher names another one
};

}  // namespace game
