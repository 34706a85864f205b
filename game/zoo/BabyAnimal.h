#pragma once
#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "game/run/UpgradeContainer.h"

namespace game {

class AnimalVariantMetaBase;

// A baby animal: in the zoo, or running along with the rider, whom it helps.
class BabyAnimal : public Component {
  COMPONENT(BabyAnimal, Component)
 public:
  UpgradeContainer babyUpgrades;
  std::vector<std::shared_ptr<UpgradeValueModifier>> upgradeModifiers;
  Ref<AnimalVariantMetaBase> animalVariantMeta;
  void Init_Game();  // runs along from here

 protected:
  void OnCreate() override;
};

}  // namespace game
