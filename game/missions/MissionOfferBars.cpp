#include "game/missions/MissionOfferBars.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MissionOfferBars)

void MissionOfferBars::ProposeOffer_NewRecord(int) {
  NotBuilt("MissionOfferBars::ProposeOffer_NewRecord");
}

void MissionOfferBars::OnEndGame(int) { engine::NotBuilt("MissionOfferBars::OnEndGame"); }
int MissionOfferBars::ProposalCount() const {
  engine::NotBuilt("MissionOfferBars::ProposalCount");
  return {};
}
void MissionOfferBars::ClearProposals() { engine::NotBuilt("MissionOfferBars::ClearProposals"); }

}  // namespace game
