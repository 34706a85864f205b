#pragma once
#include "game/events/SpecialEvent_Winter.h"

namespace game {

// The first Christmas event. So many presents bring a hat; they are never spent.
class SpecialEvent_Christmas : public SpecialEvent_Winter {
  COMPONENT(SpecialEvent_Christmas, SpecialEvent_Winter)
 public:
  // A reward's cost is the presents that it takes in all.
  const SpecialEventReward* GetNextHatReward() const;  // not won yet; null: all are
  struct Progress {
    int presents = 0, target = 0;  // since the last hat, and from there to the next
  };
  Progress GetDisplayPresentCounts() const { return ProgressOf(TokenCount()); }

  const char* RulesTerm() const override { return "eventRulesFirstWinter"; }
  std::string CounterText(int tokens) const override;
  void ShowGameUI() override;
  std::vector<OfferBarProposal> GetOfferBarProposals() override;
  bool EndRunDoubleCoinsAdBar() const override { return !IsInWinter(); }
  void RewardVideoDoubleTokens(UIMissionViewOfferPage* page, int tokens) override;
  Routine EndGameCoroutine(Ref<SceneObject> hatRoot, Ref<SceneObject> hatRewardRoot) override;

 private:
  std::vector<int> HatsDue() const;  // there are enough presents for them
  Progress ProgressOf(int presents) const;
};

}  // namespace game
