#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// An area in the shop: to buy, or open already.
class UnlockAreaButtonRefrsh : public Component {
  COMPONENT(UnlockAreaButtonRefrsh, Component)
 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  Ref<SceneObject> buyButton, purchasedButton;
  Ref<Transform> videoPreviewTrans;  // parent of the button for its video
  Area area = Area::None;
};

}  // namespace game
