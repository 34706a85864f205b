#pragma once
#include "engine/core/Names.h"
#include "game/screens/UIVisibleOnCondition.h"

namespace game {

NAMED_ENUM(NPSRequiredState, REQUIRES_NPS_ENABLED, REQUIRES_NPS_DISABLED)

// Shown with the node progression only, or without it only.
class UIVisible_NPSActive : public UIVisibleOnCondition {
  COMPONENT(UIVisible_NPSActive, UIVisibleOnCondition)
 public:
  bool ShouldBeVisible() override;

 private:
  NPSRequiredState requiredState = NPSRequiredState::REQUIRES_NPS_ENABLED;
};

}  // namespace game
