#pragma once
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

// The pen where pairs wait for their baby.
class ZooBreedingEnclosure : public ZooEnclosureSection {
  COMPONENT(ZooBreedingEnclosure, ZooEnclosureSection)
 public:
  void CheckForSuccessfulBreed();
  void ClearEnclosureOfAnimals();  // of those that no longer breed
  static BabyAnimal* GetBabyInEnclosure(ZooEnclosureSection* enclosure,
                                        const AnimalVariantMetaBase* breedingVariant);

  void SetupEnclosureDisplay() override;
  void OnSelected() override;
  void OnDeselected() override;
  Routine SpawnInitialAnimals() override;
  void ShowValuePopup() override {}
  void ShowZeroValuePopup() override {}
  bool CanUpgrade() override { return false; }
  int GetMaxInitialAnimalCount() const override { return 4; }

 protected:
  void OnUpdate() override;

 private:
  std::vector<Ref<AnimalVariantMetaBase>> WaitingPairs() const;
  bool shouldCheckForBreedingComplete = false;
};

}  // namespace game
