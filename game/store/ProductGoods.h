#pragma once
#include <string>
#include <vector>

#include "game/core/economy/RewardInfo.h"
#include "game/store/OfferPackType.h"

namespace game {

struct BoughtTour;

// What a product brings. Its card and its dialog show it, whoever delivers it gives it, and of what
// can be owned once nobody may pay for a second one.
struct ProductGoods {
  // With what the offer adds in which it is bought.
  static std::vector<RewardInfoRef> Of(const std::string& purchaseId,
                                       OfferPackType packType = OfferPackType::None);
  // The tour of the product itself, whose coins they are; null: it has none.
  static const BoughtTour* TourOf(const std::string& purchaseId);
  static int CoinsOf(const std::string& purchaseId, float more = 0);  // 0.5: half as many again
  static bool IsForGood(const RewardInfo& reward);                    // it can be owned once
  static bool CanBeOwned(const std::string& purchaseId, OfferPackType packType);
  static bool IsOwned(const std::string& purchaseId, OfferPackType packType);  // nothing would come
  // For the card of a product that would bring something all the same: "Yours already: ...".
  static std::string OwnedPart(const std::string& purchaseId, OfferPackType packType);
  // For the card of an animal whose kind the zoo has no place for yet: when it will move in.
  static std::string HomelessPart(const std::vector<RewardInfoRef>& rewards);
};

}  // namespace game
