#pragma once
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

// The park of a world: it has no animals, but raises every ticket.
class ZooWorldEnclosure : public ZooEnclosureSection {
  COMPONENT(ZooWorldEnclosure, ZooEnclosureSection)
 public:
  void RefreshScenery();
  int GetUpgradeCost() const;

  void SetupEnclosureDisplay() override;
  void UpgradeScenery() override;
  void SpawnFences(int fenceLevel) override;
  bool CanUpgrade() override { return false; }
  void ShowTicketValue() override;
  int TicketValue(bool ignoreCashCow) const override;
  void ShowZeroValuePopup() override {}
  bool UpgradeCheck(bool prepaidUpgrade) override;
  bool IsPark() const override { return true; }

 protected:
  void OnStart() override;
};

}  // namespace game
