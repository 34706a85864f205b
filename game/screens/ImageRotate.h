#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Turns its object for ever: rays behind a prize.
class ImageRotate : public Component {
  COMPONENT(ImageRotate, Component)
 protected:
  void OnUpdate() override;

 private:
  float speed = 20;  // degrees a second, against the clock
};

}  // namespace game
