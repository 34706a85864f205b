#pragma once
#include <string>
#include <vector>

#include "game/core/economy/RewardInfo.h"
#include "game/store/OfferPackType.h"

namespace game {

struct BoughtTour;

// What a product brings. Its card and its dialog show it, its delivery gives it, and nobody may pay
// twice for what can be owned once.
struct ProductGoods {
  // With what the offer adds that sells it.
  static std::vector<RewardInfoRef> Of(const std::string& purchaseId,
                                       OfferPackType packType = OfferPackType::None);
  // The tour that the product itself brings, without its offer; null: none.
  static const BoughtTour* TourOf(const std::string& purchaseId);
  static int CoinsOf(const std::string& purchaseId, float more = 0);  // 0.5: half as many again
  static bool IsForGood(const RewardInfo& reward);                    // it can be owned once
  static bool CanBeOwned(const std::string& purchaseId, OfferPackType packType);
  static bool IsOwned(const std::string& purchaseId, OfferPackType packType);  // nothing would come
  // For the card of a product that would bring something all the same: "Yours already: ...".
  static std::string OwnedPart(const std::string& purchaseId, OfferPackType packType);
  // For the card of an animal that has no home yet, as epic ones always have: when it will move in.
  static std::string HomelessPart(const std::vector<RewardInfoRef>& rewards);
};

}  // namespace game
