#pragma once
#include <string>

#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

class Animal;

// An animal that waits for the player in the lessons.
struct TutorialAnimalMeta {
  std::string animalId;          // the variant that is made
  std::string redirectAnimalId;  // the variant that it counts as; empty: its own
  Ref<Animal> animalInstance;    // made last

  Animal* Spawn();  // null without a variant; the caller places it
  void Destroy();
};
RECORD(TutorialAnimalMeta, animalId, redirectAnimalId)

}  // namespace game
