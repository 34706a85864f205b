#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The zoo's way to the subscriptions, where they have a screen of their own.
class SubscribeUIButton : public Component {
  COMPONENT(SubscribeUIButton, Component)
 public:
  void ShowSubscribeUI();

 protected:
  void OnCreate() override;

 private:
  void Refresh();
};

}  // namespace game
