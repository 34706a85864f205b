#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What a subscription can bring. Values are those of the store's data.
NAMED_ENUM(SubscribePlusType, TimeLeftOnCruise, UpgradeEnclosureCost, UpgradeMapCost,
           TicketCostOnCruise, RareAnimalRadio, CatureAnimalTime, AddBreedingItem, ReviveEveryGame,
           CoinPackage, NoWaitRefreshMission, TicketCostRadio, Lasso)

}  // namespace game
