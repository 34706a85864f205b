#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class SpecialBossCountDownUI;
class SpecialBossMainDescUI;

// The bosses page by page, each with his plays, and the way to all that is known of him.
class SpecialBossMainUI : public Component {
  COMPONENT(SpecialBossMainUI, Component)
 public:
  void RefreshView();
  void DestroyUI();

 protected:
  void OnStart() override { RefreshView(); }

 private:
  Needed<SpecialBossMainDescUI> specialBossDescUI;
  Needed<SpecialBossCountDownUI> countDownUI;
  bool follows_ = false;
};

}  // namespace game
