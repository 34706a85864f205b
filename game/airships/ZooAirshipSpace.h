#pragma once
#include "game/airships/ZooAirshipBase.h"

namespace game {

class ZooAirshipSpace_EnergyGenerator;
class ZooAirshipSpaceUI_UpgradeColourController;

// The airship of the worlds that one reaches through space. Its enclosures need no coins, and its
// cruises bring energy.
class ZooAirshipSpace : public ZooAirshipBase {
  COMPONENT(ZooAirshipSpace, ZooAirshipBase)
 public:
  void PreConstruct() override;
  void PostConstruct() override;
  void OnAirshipLoaded(ZooTransitionReason reason) override;
  Routine OnAirshipTransitionInCompleteCoroutine() override;
  int ShipVisualLevel(int shipLevel) override;
  void SelectEnclosure(ZooEnclosureSection* enclosure) override;
  Routine CruiseSequence_EnclosureTicketValues() override;

  void PreConstruct_ForceEnclosureBuilt();
  void TrackInitialMissions();
  Routine CheckForUpgrades();
  Routine Debug_ForceUpgrade();
  using ZooAirshipBase::UpgradeEnclosure;
  void UpgradeEnclosure(AnimalMeta* kind, bool prepaidUpgrade);
  Routine UpgradeEnclosureCoroutine(Ref<ZooEnclosureSection> animalEnclosure, bool prepaidUpgrade);

  Ref<ZooAirshipSpace_EnergyGenerator> energyGenerator;
  Ref<ZooAirshipSpaceUI_UpgradeColourController> upgradeColourController;
  int shipVisualLevelMaximum = 0;

 protected:
  void OnCreate() override;

 private:
  Routine RevealEnergy();
};

}  // namespace game
