#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/run/UpgradeFlashReferences.h"

namespace game {

class EffectsEvent;
class ZooEnclosureSection;

// A piece of a ship with a home on each side, one of which may be missing.
class ShipSection : public Component {
  COMPONENT(ShipSection, Component)
 public:
  void ShowEnclosureMoney();  // what they add to a ticket, one after the other
  void ShowLeft();
  void ShowRight();

  Ref<ZooEnclosureSection> leftEnclosure, rightEnclosure;
  Ref<EffectsEvent> addMoneyEffect;
  std::vector<ShipLevelUpgradeItems> upgradeItems;
};

}  // namespace game
