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

// A baby animal: in the zoo it hops round its parent; in a run it follows the rider, whom it helps.
class BabyAnimal : public Component {
  COMPONENT(BabyAnimal, Component)
 public:
  void Init_Zoo(Animal* parent);  // beside it, below the same enclosure
  void Init_Game();               // runs along from here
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
  void FollowParent();
  void KeepOffFences();
  void Shrink();
  void FollowRider();
  float Run(Vec3 way);         // a step on the way; its speed, 0 when it stands
  void HopAlong(float speed);  // to where it has come
  void Lean();                 // into the bends
  float ChooseHeading(float bearing, float reach) const;  // metres that it looks ahead
  void CallNowAndThen(float seconds, float chance, bool mayCall);

  HopType hopTypeGame = HopType::GameDefault, hopTypeZoo = HopType::ZooDefault;
  Ref<SceneObject> regularAnimalModel, flyingAnimalModel;

  // Metres; below the enclosure in the zoo, in the world in a run.
  Vec3 targetPosition{0}, currentPosition{0};
  float hopCounter = 0;  // 0 to 1, of the hop under way
  float barkTimer = 6.5f;
  Vec3 defaultScale{1};

  // ---- in the zoo
  Ref<Transform> followTarget;
  Vec3 followOffsetZoo{0};
  float followOffsetZooChangeTimeMin = 4, followOffsetZooChangeTimeMax = 8;  // seconds
  float followOffsetZooChangeTime = 3;
  float followOffsetZooAngle = 0;  // degrees
  bool following = true;
  float squish = 1;
  float scalingCounter = 0;
  bool isDespawning = false;

  // ---- in a run; angles in degrees, 0 straight ahead
  Vec3 followOffsetGame{0, 0, -3.5f};  // from the rider
  float currentAngle = 0, targetAngle = 0, previousAngle = 0, currentAngleVisual = 0;
  bool isMoving = true;
};

}  // namespace game
