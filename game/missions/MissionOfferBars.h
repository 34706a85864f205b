#pragma once
#include "game/core/Singleton.h"

namespace game {

// Picks what the results of a run offer.
class MissionOfferBars : public Singleton<MissionOfferBars> {
  COMPONENT(MissionOfferBars, Singleton<MissionOfferBars>)
 public:
  void OnEndGame(int missionBarsActive);  // collects the proposals
  int ProposalCount() const;
  void ClearProposals();
  void ProposeOffer_NewRecord(int distDiff);  // metres beyond the best; none or less: a near miss
};

}  // namespace game
