#pragma once
#include "engine/scene/SceneObject.h"
#include "game/screens/CountDownViewBase.h"

namespace game {

// The way from the zoo to the store's offers, with the time that they still last.
class SaleButton : public CountDownViewBase {
  COMPONENT(SaleButton, CountDownViewBase)
 public:
  void UpdateView() override;

 private:
  Needed<SceneObject> notificationIcon;  // until the player has looked at them
};

}  // namespace game
