#pragma once
#include "game/core/Singleton.h"
#include "game/run/AnimalPropertyController.h"

namespace game {

// The player's VIP level and what it gives.
class VipManager : public Singleton<VipManager> {
  COMPONENT(VipManager, Singleton<VipManager>)
 public:
  AnimalPropertyController animalPropertyController;

 protected:
  void OnStart() override { animalPropertyController.Init(); }
};

}  // namespace game
