#pragma once
#include "game/core/Singleton.h"

namespace game {

// The wheel of prizes.
class LuckyDrawManager : public Singleton<LuckyDrawManager> {
  COMPONENT(LuckyDrawManager, Singleton<LuckyDrawManager>)
};

}  // namespace game
