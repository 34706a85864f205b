#pragma once
#include "game/core/Singleton.h"

namespace game {

class Animal;

// The hats: which the player has, and how they are won.
class HatManager : public Singleton<HatManager> {
  COMPONENT(HatManager, Singleton<HatManager>)
 public:
  void LandOnAnimal(Animal* animal);  // experience for its kind
};

}  // namespace game
