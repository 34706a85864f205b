#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// Where a hat comes from. Levels pay for standard ones only.
NAMED_ENUM(HatCategory, standard, christmas, cny, randomHatButton, childrenDay, anniversary,
           halloween2, christmas2, cny2018, childrenDay2018, anniversary2018, halloween2018,
           christmas2018, cny2019, specialboss, anniversary2020, vip, IAP, Badge, anniversary2021,
           cny2021)

}  // namespace game
