#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// The seasonal events, as the online settings name them.
NAMED_ENUM(EventType, None, Halloween, Christmas, CNY, Anniversary, ChildrenDay, Halloween2,
           Christmas2, CNY2018, ChildrenDay2018, Anniversary2018, Halloween2018, Christmas2018,
           CNY2019, ChildrensDay2019, Anniversary2019, Christmas2019, CNY2020, Anniversary2020,
           Christmas2020, CNY2021, Anniversary2021)

// Those with missions and gifts: their tables below Kalto/Config begin with these names.
constexpr const char* kEventFamilies[] = {"Christmas", "CNY", "Anniversary"};

}  // namespace game
