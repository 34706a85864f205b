#pragma once
#include "game/core/Singleton.h"

namespace game {

// The airship's decorations.
class DecorationManager : public Singleton<DecorationManager> {
  COMPONENT(DecorationManager, Singleton<DecorationManager>)
};

}  // namespace game
