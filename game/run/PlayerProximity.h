#pragma once
#include "game/core/Singleton.h"

namespace game {

class Player;

// A trigger that runs ahead of the rider and counts the animals there.
class PlayerProximity : public Singleton<PlayerProximity> {
  COMPONENT(PlayerProximity, Singleton<PlayerProximity>)
 public:
  static constexpr int kOrder = 5;  // after the rider

  void Retry() { animalsNearPlayer = 0; }

  int animalsNearPlayer = 0;

 protected:
  void OnStart() override;
  void OnUpdate() override;
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerExit(Collider* other) override;

 private:
  Ref<Player> player;
  Vec3 playerOffset{0, 0, 10};  // metres
};

}  // namespace game
