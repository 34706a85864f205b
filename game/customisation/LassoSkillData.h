#pragma once
#include "game/run/Area.h"

namespace game {

// One thing that a lasso can do.
struct LassoSkillData {
  Area area = Area::None;  // it helps there only; None: everywhere
};

}  // namespace game
