#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// The zoo's way to the achievements of players who have logged in with WeChat or QQ.
class TXVXAchievementUI : public Component {
  COMPONENT(TXVXAchievementUI, Component)
 public:
  void OnAchievementOpenClick();
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
};

}  // namespace game
