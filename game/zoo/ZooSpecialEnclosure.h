#pragma once
#include "engine/physics/Collider.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

// The home of animals that were bought, or are lent by a subscription.
class ZooSpecialEnclosure : public ZooEnclosureSection {
  COMPONENT(ZooSpecialEnclosure, ZooEnclosureSection)
 public:
  void UpdateBuiltStatus();  // its level counts the bought ones
  void RefreshAnimal();      // subscriptions have changed
  void ProcessAnimal(AnimalVariantMetaBase* variant);
  void AddAnimalToEnclosute(AnimalVariantMetaBase* variant);

  void SetupEnclosureDisplay() override;
  void AnimalAdded() override;
  void SpawnAnimalImmediate(ZooAnimal*& zooAnimal, BabyAnimal*& babyAnimal,
                            AnimalVariantMetaBase* variant, int spawnPointIdx,
                            bool checkForDuplicates) override;
  void UpgradeScenery() override;
  void DestroyFences() override {}
  void SpawnFences(int fenceLevel) override;
  bool CanUpgrade() override { return false; }
  ZooAnimal* GetAdultAnimalFromList(const AnimalVariantMetaBase* variant) const override;

  Vec3 cameraOffset{0};  // of the zoo's camera while it is selected
  float cameraOffsetZ = 0;
  Ref<Collider> selectionCollider;

 protected:
  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

 private:
  bool HasSomethingToShow() const;
};

}  // namespace game
