#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class Animal;

// All skins of a kind side by side, for those who draw them: ./play --scene AnimalPreview. Distance
// and direction may be changed while it runs.
class AnimalDevPreview : public Component {
  COMPONENT(AnimalDevPreview, Component)
 public:
  GenusName genusToPreview = GenusName::zebra;
  float animalSpacing = 5;  // metres
  bool flipAnimalDirection = false;
  std::vector<Ref<Animal>> animalVariants;

 protected:
  void OnStart() override { StartRoutine(Make()); }
  void OnUpdate() override;

 private:
  Routine Make();
};

}  // namespace game
