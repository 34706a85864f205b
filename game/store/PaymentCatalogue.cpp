// The products and their prices: from our own table first, and from the shop once it has answered.
#include "engine/core/Localisation.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/Table.h"
#include "game/platform/KaltoNxoPayment.h"
#include "game/store/PaymentManager.h"
#include "game/store/VipManager.h"

namespace game {
namespace {

struct IapRow {
  std::string productId, nameKey, descKey, priceDisplay;
  double price = 0;
  int coin = 0;  // also the energy of an energy pack
};
RECORD(IapRow, productId, nameKey, descKey, priceDisplay, price, coin)

constexpr const char* kTable = "Kalto/Config/IapConfig";
[[maybe_unused]] const bool iapChecked =
    CheckTable<IapRow>(kTable) &&
    DataCheck::AddNames(
        "product",
        {"product", "*productId", "*purchaseId", "saleProduct", "wholePrice", "iap",
         "promotionIapId", "giftId", "subscribeId", "id", "Id"},
        [] {
          std::vector<std::string> names;
          for (const IapRow& row : ReadTable<IapRow>(kTable)) names.push_back(row.productId);
          return names;
        },
        "iap_");

}  // namespace

void PaymentManager::ReadCatalogue() {
  for (const IapRow& row : ReadTable<IapRow>(kTable)) {
    ProductData& data = ProductDataDict[row.productId];
    data = {.defaultPrice = row.price, .defaultDisplayPrice = row.priceDisplay};
    data.product = {.productId = row.productId,
                    .priceDisplay = row.priceDisplay,
                    .price = row.price,
                    .productName = Localisation::Term(row.nameKey),
                    .description = Localisation::Term(row.descKey),
                    .coin = row.coin};
    data.product.priceDisplay =
        FeatureDifferencesManager::Instance()->MatchPriceDisplay(data.product);
  }
}

const ProductData* PaymentManager::GetProductData(const std::string& purchaseId) const {
  const auto found = ProductDataDict.find(purchaseId);
  return found == ProductDataDict.end() ? nullptr : &found->second;
}
int PaymentManager::getProductAmount(const std::string& purchaseId) const {
  const ProductData* data = GetProductData(purchaseId);
  return data ? data->product.coin : -1;
}
std::string PaymentManager::PriceOf(const std::string& purchaseId) const {
  const ProductData* data = GetProductData(purchaseId);
  return data ? KaltoGameUtils::GetPriceDisplay(&data->product) : "";
}

void PaymentManager::SetProductOrderId(const std::string& purchaseId, const std::string& orderId) {
  const auto found = ProductDataDict.find(purchaseId);
  if (found != ProductDataDict.end()) found->second.orderId = orderId;
}
void PaymentManager::SetProductData(const KaltoNxoProductData& record) {
  const auto found = ProductDataDict.find(record.productId);
  if (found == ProductDataDict.end()) return;
  // What a pack holds is our own business: shops don't know it.
  const int coin = found->second.product.coin;
  found->second.SetProduct(record);
  if (found->second.product.coin == 0) found->second.product.coin = coin;
}

void PaymentManager::RequestProductsData() { KaltoNxoPayment::RequestProductsInfo(); }

void PaymentManager::RequestProductsCallback(bool success,
                                             const std::vector<KaltoNxoProductData>& products) {
  if (!success) return;
  std::string currency;
  for (const KaltoNxoProductData& record : products) {
    SetProductData(record);
    const ProductData* data = GetProductData(record.productId);
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOP_REFRESH,
                                              KaltoAny(data ? data->product : record));
    if (!record.currency.empty()) currency = record.currency;
  }
  VipExpData& prices = VipManager::Instance()->vipExpData;
  if (currency == prices.GetCurrentCurrency()) return;
  prices.SetCurrentCurrency(currency);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::UPDATE_CURRENCY);
}

void PaymentManager::ProductInfoWithProductId(const std::string& purchaseId) {
  std::vector<KaltoNxoProductData> known;
  if (const ProductData* data = GetProductData(purchaseId)) known.push_back(data->product);
  RequestProductsCallback(true, known);
  KaltoNxoPayment::ProductInfoWithProductId(purchaseId);
}

}  // namespace game
