#pragma once
#include "game/core/Singleton.h"

namespace game {

// Gift packs of the Chinese editions.
class GiftManager : public Singleton<GiftManager> {
  COMPONENT(GiftManager, Singleton<GiftManager>)
};

}  // namespace game
