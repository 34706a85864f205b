#pragma once
#include "game/core/Singleton.h"

namespace game {

// The shop packs that the publisher's servers offer just now.
class LiveOpsManager : public Singleton<LiveOpsManager> {
  COMPONENT(LiveOpsManager, Singleton<LiveOpsManager>)
};

}  // namespace game
