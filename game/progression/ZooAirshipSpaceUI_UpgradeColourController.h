#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

class ZooAirshipBase;

// The paint of the space airship at some of its levels.
struct UpgradeColours {
  Color light, skirting, topDeck, hull, rocketPfx, rocketGlow;
};
RECORD(UpgradeColours, light, skirting, topDeck, hull, rocketPfx, rocketGlow)

// Paints the space airship anew every few levels. The lists name the parts that wear each colour.
class ZooAirshipSpaceUI_UpgradeColourController : public Component {
  COMPONENT(ZooAirshipSpaceUI_UpgradeColourController, Component)
 public:
  static constexpr int kLevelsPerColour = 5;
  void SetUpgradeColours(ZooAirshipBase* airship);
  int ColourCount() const { return static_cast<int>(upgradeColours.size()); }

 private:
  std::vector<std::string> lightMaterials, skirtingMaterials, topDeckMaterials, hullMaterials,
      rocketPfxMaterials, rocketGlowMaterials;
  std::vector<UpgradeColours> upgradeColours;
};

}  // namespace game
