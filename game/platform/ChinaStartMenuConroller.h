#pragma once
#include "game/core/Singleton.h"

namespace game {

// The start menu of the Chinese editions.
class ChinaStartMenuConroller : public Singleton<ChinaStartMenuConroller> {
  COMPONENT(ChinaStartMenuConroller, Singleton<ChinaStartMenuConroller>)
 public:
};

}  // namespace game
