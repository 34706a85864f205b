#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The zoo's way to the daily coins. It flashes until they are taken.
class VIVOPrivilegeHomeUI : public Component {
  COMPONENT(VIVOPrivilegeHomeUI, Component)
 public:
  void OnVIVOHomeClick();

 protected:
  void OnEnable() override;
  void OnDisable() override { CancelCalls(); }
};

}  // namespace game
