#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What a reward can be. Numbers stand in data of the publisher's servers.
NAMED_ENUM(RewardType, Coin, Animal, UnlockArea, Hat, Relive, UnlockPoint, Energy, None,
           BossPresent, SpeicalPresent, Decoration, LuckyTicket, Badge, UnlockLasso)

}  // namespace game
