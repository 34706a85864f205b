#pragma once
#include "game/course/Pickup.h"

namespace game {

// An egg on its nest. It is there for players who search for eggs, and for those who have seen all
// of its world.
class PickupEgg : public Pickup {
  COMPONENT(PickupEgg, Pickup)
 public:
  void Collect() override;

 protected:
  void OnEnable() override;

 private:
  static bool ShouldShow();
  static bool IsMissionActive();  // one that asks for eggs of the chosen world
  void ShowEgg(bool show);

  Ref<SceneObject> egg, shine;
};

}  // namespace game
