#pragma once
#include "game/core/Singleton.h"

namespace game {

// Rearranges the screens for the Chinese editions.
class ChinaUIManager : public Singleton<ChinaUIManager> {
  COMPONENT(ChinaUIManager, Singleton<ChinaUIManager>)
};

}  // namespace game
