#include "game/store/ProductData.h"

#include "game/core/FeatureDifferencesManager.h"

namespace game {

void ProductData::SetProduct(const KaltoNxoProductData& record) {
  product = record;
  IsSupprotMicropayment = product.price <= MICROPAYMENT;
  product.priceDisplay = FeatureDifferencesManager::Instance()->MatchPriceDisplay(product);
}

bool ProductData::HasCoin() const { return product.coin > 1; }

}  // namespace game
