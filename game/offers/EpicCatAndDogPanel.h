#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The way to the cat and the dog, among the shop's epic animals.
class EpicCatAndDogPanel : public Component {
  COMPONENT(EpicCatAndDogPanel, Component)
 public:
  void OnBuyClick();

 protected:
  void OnEnable() override;

 private:
  Needed<SceneObject> goButton, greyGoButton;  // the second when both live in the zoo
};

}  // namespace game
