#pragma once
#include "game/events/SpecialEvent_Winter.h"

namespace game {

// Christmas with missions and gifts; its presents are tokens for both.
class SpecialEvent_Christmas2 : public SpecialEvent_Winter {
  COMPONENT(SpecialEvent_Christmas2, SpecialEvent_Winter)
 public:
  void OnGameEnd() override;
  bool IsShowDecotationItem(const DecorationData& decoration) const override;
  std::vector<OfferBarProposal> GetOfferBarProposals() override;
  bool EndRunDoubleCoinsAdBar() const override { return !CanDoublePresents(); }  // one bar for both
  void RewardVideoDoubleTokens(UIMissionViewOfferPage* page, int tokens) override;

 private:
  bool CanDoublePresents() const;
};

}  // namespace game
