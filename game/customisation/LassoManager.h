#pragma once
#include "game/core/Singleton.h"

namespace game {

// The lassos that the player can use, and what they do.
class LassoManager : public Singleton<LassoManager> {
  COMPONENT(LassoManager, Singleton<LassoManager>)
};

}  // namespace game
