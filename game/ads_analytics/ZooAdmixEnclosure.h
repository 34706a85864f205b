#pragma once
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

// Ground on the airship where an advertisement stands. No animal lives there, and nothing grows.
class ZooAdmixEnclosure : public ZooEnclosureSection {
  COMPONENT(ZooAdmixEnclosure, ZooEnclosureSection)
 public:
  void SetupEnclosureDisplay() override {}
  void OnSelected() override {}
  void OnDeselected() override {}
  void AnimalAdded() override {}
  Routine SpawnInitialAnimals() override;
  void UpgradeScenery() override {}
  bool CanUpgrade() override { return false; }
  bool UpgradeCheck(bool /*prepaidUpgrade*/) override { return false; }

  Needed<Transform> adTrans;  // where it stands

 protected:
  void OnCreate() override {}
  void OnStart() override {}
  void OnDestroy() override;
};

}  // namespace game
