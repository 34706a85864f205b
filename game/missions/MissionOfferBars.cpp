#include "game/missions/MissionOfferBars.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MissionOfferBars)

void MissionOfferBars::ProposeOffer_NewRecord(int) {
  NotBuilt("MissionOfferBars::ProposeOffer_NewRecord");
}

}  // namespace game
