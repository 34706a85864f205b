#include "game/store/ProductData.h"

#include "game/core/FeatureDifferencesManager.h"
#include "game/store/ProductKinds.h"

namespace game {

void ProductData::SetProduct(const KaltoNxoProductData& record) {
  product = record;
  IsSupprotMicropayment = product.price <= MICROPAYMENT;
  product.priceDisplay = FeatureDifferencesManager::Instance()->MatchPriceDisplay(product);
}

bool ProductData::HasCoin() const {
  using Kind = ProductKinds;
  const std::string& id = product.productId;
  return product.coin > 1 || Kind::IsSmallTour(id) || Kind::IsMediumTour(id) ||
         Kind::IsLargeTour(id);
}

}  // namespace game
