#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Things that flash together.
struct ShipLevelUpgradeItems {
  std::vector<Ref<SceneObject>> items;
};
RECORD(ShipLevelUpgradeItems, items)

// What flashes on a side of the airship when it reaches a level.
class UpgradeFlashReferences : public Component {
  COMPONENT(UpgradeFlashReferences, Component)
 public:
  std::vector<ShipLevelUpgradeItems> upgradeItems;  // by level
};

}  // namespace game
