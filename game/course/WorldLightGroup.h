#pragma once
#include "engine/scene/Component.h"
#include "game/airships/ZooAirshipType.h"
#include "game/run/Area.h"

namespace game {

class WorldLight;

// The light rigs of one world, or of one airship's zoo: the usual one and those of the seasons.
class WorldLightGroup : public Component {
  COMPONENT(WorldLightGroup, Component)
 public:
  void TurnOn();
  void TurnOff();
  bool IsActive() const { return static_cast<bool>(activeLight); }

  Area area = Area::None;  // none: a zoo
  ZooAirshipType airshipType = ZooAirshipType::REGULAR;
  Ref<WorldLight> normal, halloween, christmas;  // the last two may be missing
  Ref<WorldLight> activeLight;
};

}  // namespace game
