#pragma once
#include "game/Game.h"

namespace game {

class LassoData;

// What a lasso's skills do to the stats of the ride and of the animals.
struct LassoskillsController {
  static void UpdateSkillsEffect(LassoData& lasso);  // from now on
  static void RemoveSkillsEffect(LassoData& lasso);  // nothing when they aren't in force
};

}  // namespace game
