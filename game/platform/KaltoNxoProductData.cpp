/*
 * Turns one JSON object from the shop into a product or order record.
 */
#include "game/platform/KaltoNxoProductData.h"

#include "game/core/KaltoNumbersUtils.h"
#include "game/platform/SdkAnswer.h"

namespace game {

KaltoNxoProductData KaltoNxoProductData::Create(const Json& object) {
  const SdkAnswer answer(object);
  // The initialisers have to keep the order in which the header declares the fields. The price
  // comes as text and is converted, and the key ProductType, unlike the others, begins with a
  // capital.
  return {.orderId = answer.Text("orderId"),
          .productId = answer.Text("productId"),
          .marketId = answer.Text("marketId"),
          .priceDisplay = answer.Text("priceDisplay"),
          .price = KaltoNumbersUtils::ToDouble(answer.Text("price")),
          .currency = answer.Text("currency"),
          .productName = answer.Text("productName"),
          .description = answer.Text("description"),
          .coin = answer.IntOr("coin", 0),
          .productType = static_cast<ProductTypeEnum>(answer.Int("ProductType"))};
}

}  // namespace game
