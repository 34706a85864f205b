#pragma once
#include "game/core/Singleton.h"

namespace game {

// Counts what is reported only the first times.
class CustomAnalyticUtils : public Singleton<CustomAnalyticUtils> {
  COMPONENT(CustomAnalyticUtils, Singleton<CustomAnalyticUtils>)
};

}  // namespace game
