#pragma once
#include "game/course/Pickup.h"

namespace game {

// Trick or treat: three times a crate's coins, or a fright.
class PickupHalloween : public Pickup {
  COMPONENT(PickupHalloween, Pickup)
 public:
  void Collect() override;

 private:
  Ref<SceneObject> crateReplacedPrefab;  // the crate in whose place it stands
  Ref<EffectsEvent> trickEffectPrefab, treatEffectPrefab;
};

}  // namespace game
