#pragma once
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// What the results of a run may offer. The names are kept with the timers of saved games.
NAMED_ENUM(OfferBarType, canUpgradeAnimal, refreshMission, moneyTillUpgrade, readyForNextCruise,
           timeTillCruise, newDistRecord, closeToRecord, missionsTillBoss, animalCaptured, hint,
           canUpgradeShip, doubleCoins, rateUs, expTillHat, custom, facebook, none)

}  // namespace game
