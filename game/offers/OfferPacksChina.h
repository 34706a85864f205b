#pragma once
#include "game/offers/OfferPacks.h"

namespace game {

// The packs of the Chinese editions.
class OfferPacksChina : public OfferPacks {
 public:
  void Initialise() override;
  void UpdateOnlineParam(bool isOnlySalePush) override;  // always all of it
  bool IsOfferPackPurchased(const OfferPackInfo& row) const override;
};

}  // namespace game
