#pragma once
#include "engine/ui/Image.h"
#include "game/Game.h"
#include "game/core/LazySprite.h"

namespace game {

// On the revive bird's button: another picture while a subscription brings one to every run.
class SubscribeReviveEffectUI : public Component {
  COMPONENT(SubscribeReviveEffectUI, Component)
 protected:
  void OnEnable() override;

 private:
  Needed<Image> objectImage;
  LazySprite replaceSptrite;
  SpriteRef oldSprite;
};

}  // namespace game
