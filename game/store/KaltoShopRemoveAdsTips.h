#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Tells players that a purchase takes the long advertisements away, as long as that is news.
class KaltoShopRemoveAdsTips : public Component {
  COMPONENT(KaltoShopRemoveAdsTips, Component)
 protected:
  void OnUpdate() override;

 private:
  static bool CheckTipsShow();
  Ref<SceneObject> tipsObj;
};

}  // namespace game
