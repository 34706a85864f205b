#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class EffectsEvent;

// Something on the course that a ridden animal takes along: a crate full of coins.
class Pickup : public Component {
  COMPONENT(Pickup, Component)
 public:
  virtual void Collect();

  bool pickedUp = false;  // since it was last enabled; it is not collected twice

 protected:
  void OnEnable() override;
  void OnUpdate() override;

  // How many times its worth a crate pays on this animal and with this baby.
  static int CratePayout();
  // Of a world, between its least and its most.
  static int RandomCrateValue(int area, int times);
  void PayCoins(int coins) const;
  void PlayCollectEffect(float height = 0.5f) const;  // metres above it

  Ref<SceneObject> shadow;  // painted; for devices that cast none
  Ref<EffectsEvent> collectEffect;
};

}  // namespace game
