#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class KaltoButton;

// What the privilege pack brings today: the window "GiftLibertyReward".
class GiftLibertyReward : public Component {
  COMPONENT(GiftLibertyReward, Component)
 public:
  void onBtnClick();

 protected:
  void OnEnable() override { UpdateView(); }

 private:
  void UpdateView();
  Needed<Text> t;  // how long it still lasts
  Needed<KaltoButton> collectBtn;
};

}  // namespace game
