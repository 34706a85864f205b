#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Tilts a sticker now and then, as if it were held by a child.
class AnimalStickerMovement : public Component {
  COMPONENT(AnimalStickerMovement, Component)
 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  void Wobble();
  float timer = 0;  // seconds to the next one
};

}  // namespace game
