#pragma once
#include <memory>
#include <vector>

#include "engine/scene/Transform.h"
#include "game/run/UpgradeContainer.h"
#include "game/zoo/HopManager.h"

namespace game {

class Animal;
class AnimalVariantMetaBase;
class ZooEnclosureSection;

// A baby animal: in the zoo it hops after its parent; in a run it follows the rider, whom it helps.
class BabyAnimal : public Component {
  COMPONENT(BabyAnimal, Component)
 public:
  void Init_Zoo(Animal* parent);
  void Init_Game();  // runs along from here
  void Despawn();
  void AcknowledgeClick();
  void SwitchFlyingModel(bool inGame);
  bool HasFlyingModel() const { return static_cast<bool>(flyingAnimalModel); }

  Ref<AnimalVariantMetaBase> animalVariantMeta;
  UpgradeContainer babyUpgrades;
  std::vector<std::shared_ptr<UpgradeValueModifier>> upgradeModifiers;
  Ref<ZooEnclosureSection> parentEnclosure;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void UpdateZoo();
  void UpdateGame();

  HopType hopTypeGame = HopType::GameDefault, hopTypeZoo = HopType::ZooDefault;
  Ref<SceneObject> regularAnimalModel, flyingAnimalModel;
};

}  // namespace game
