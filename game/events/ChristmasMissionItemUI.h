#pragma once
#include <memory>

#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/events/SpecialEventMissionData.h"

namespace game {

// A mission of the season in its list.
class ChristmasMissionItemUI : public Component {
  COMPONENT(ChristmasMissionItemUI, Component)
 public:
  void AddReward();  // pays the mission, once

  std::shared_ptr<SpecialEventMissionData> missionData;
};

}  // namespace game
