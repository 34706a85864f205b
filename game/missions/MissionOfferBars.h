#pragma once
#include <vector>

#include "game/core/Singleton.h"
#include "game/missions/OfferBarProposal.h"

namespace game {

class UIMissionViewOfferPage;

// Picks what the results of a run suggest: the most useful first, and nothing again that the player
// has just read.
class MissionOfferBars : public Singleton<MissionOfferBars> {
  COMPONENT(MissionOfferBars, Singleton<MissionOfferBars>)
 public:
  void OnEndGame();  // collects the proposals
  bool IsProposed(OfferBarType type) const;
  int ProposalCount() const { return static_cast<int>(offerBarProposals.size()); }
  void ClearProposals() { offerBarProposals.clear(); }
  void ProposeOffer_NewRecord(int distDiff);  // metres beyond the best; none or less: a near miss
  void ProposeOffer_RateUs();
  void ProposeOfferBar(OfferBarProposal proposal);

  // Those that fit, for a view that has some pages and wants more.
  std::vector<OfferBarProposal> GetOfferProposals(int currentPageCount, int desiredPageCount);
  void OnOfferDisplayed(UIMissionViewOfferPage* page, const OfferBarProposal& proposal);
  void HandleOffer(UIMissionViewOfferPage* page, const OfferBarProposal& proposal);  // pressed

 private:
  void SortProposals();
  void ProposeShipUpgrade();
  void ProposeHabitat();
  void ProposeCruise();
  void ProposeBossCount();
  void ProposeHatLevel();
  void ProposeHint();
  void ProposeNodeUnlock();
  void ProposeTutorialHint();
  void ShareRecord() const;

  int npsUnlockLevel_ShowTutorialHintOffer = 0;  // below it players see hints more often
  int npsUnlockLevel_ShowRateUsOffer = 0;        // from it on they are asked for a rating
  int tutorialHintIndex = 0;
  std::vector<OfferBarProposal> offerBarProposals;
};

}  // namespace game
