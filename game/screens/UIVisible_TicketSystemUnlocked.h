#pragma once
#include "game/screens/UIVisibleOnCondition.h"

namespace game {

// Shown once runs can be boosted with tickets.
class UIVisible_TicketSystemUnlocked : public UIVisibleOnCondition {
  COMPONENT(UIVisible_TicketSystemUnlocked, UIVisibleOnCondition)
 protected:
  bool ShouldBeVisible() override;
};

}  // namespace game
