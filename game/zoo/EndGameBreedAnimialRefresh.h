#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalVariantMetaBase;
class GoodsPicture;

// The parents of a baby, side by side.
class EndGameBreedAnimialRefresh : public Component {
  COMPONENT(EndGameBreedAnimialRefresh, Component)
 public:
  void SpawnDisplayAnimals(const AnimalVariantMetaBase* variant);  // nothing for none

 private:
  Needed<GoodsPicture> animalLeft, animalRight;
};

}  // namespace game
