#pragma once
#include "game/course/Pickup.h"

namespace game {

class SpecialEvent_CNY;

// What lies about at the Chinese new year: coins, or a cracker to scare the nian with.
class PickupCNY : public Pickup {
  COMPONENT(PickupCNY, Pickup)
 public:
  void Collect() override;

 protected:
  void OnCreate() override;

 private:
  Ref<SpecialEvent_CNY> specialEventManager;
  bool bIsSpawnCoin = false;
};

}  // namespace game
