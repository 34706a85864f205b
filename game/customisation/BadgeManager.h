#pragma once
#include "game/core/Singleton.h"

namespace game {

// Badges, and the shop where they are spent.
class BadgeManager : public Singleton<BadgeManager> {
  COMPONENT(BadgeManager, Singleton<BadgeManager>)
};

}  // namespace game
