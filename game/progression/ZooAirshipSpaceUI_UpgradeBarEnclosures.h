#pragma once
#include "game/progression/ZooAirshipSpaceUI_UpgradeBarBase.h"

namespace game {

class AnimalMeta;
class GoodsPicture;

// Offers the next level of an enclosure.
class ZooAirshipSpaceUI_UpgradeBarEnclosures : public ZooAirshipSpaceUI_UpgradeBarBase {
  COMPONENT(ZooAirshipSpaceUI_UpgradeBarEnclosures, ZooAirshipSpaceUI_UpgradeBarBase)
 public:
  using ZooAirshipSpaceUI_UpgradeBarBase::SetupUpgrades;
  void SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel, AnimalMeta* animal);
  AnimalMeta* AnimalToUpgrade() const;

 private:
  Ref<Text> levelButtonDesc;
  Ref<GoodsPicture> picture;
  Ref<AnimalMeta> _animalToUpgrade;
};

}  // namespace game
