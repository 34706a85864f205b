#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"
#include "game/run/Area.h"

namespace game {

// Begins a run in one of the map's areas.
class UpgradeMapUIPlayButton : public Component {
  COMPONENT(UpgradeMapUIPlayButton, Component)
 public:
  void UIResponse_SelectArea();
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
  Area areaToPlay = Area::None;
};

}  // namespace game
