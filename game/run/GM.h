#pragma once
#include "game/core/Singleton.h"
#include "game/run/ActiveWorldState.h"

namespace game {

// The game manager: what is being played, and how far.
class GM : public Singleton<GM> {
  COMPONENT(GM, Singleton<GM>)
 public:
  ActiveWorldState activeWorldState() const;
};

}  // namespace game
