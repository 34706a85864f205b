#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/course/EffectsEvent.h"

namespace game {

// The map on which the player buys the airship's next stop.
class ZooAirshipUpgradeMapBase : public Component {
  COMPONENT(ZooAirshipUpgradeMapBase, Component)
 public:
  Ref<EffectsEvent> enclosureAnticipationEffect, enclosureSpawnEffect;
  float cameraPullOutDuration = 0, popDelay = 0;  // seconds
  Ref<SceneObject> upgradeBar;
};

}  // namespace game
