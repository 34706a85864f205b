#include "game/store/PackAdvantage.h"

#include "engine/ui/Text.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/store/PaymentManager.h"

namespace game {

FIELDS(PackAdvantage, pack, smallest, term, text)

void PackAdvantage::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::SHOP_REFRESH, this,
                                          &PackAdvantage::Refresh);
}

static double CoinsForOne(const std::string& pack) {  // unit of money
  const ProductData* data = PaymentManager::Instance()->GetProductData(pack);
  return data && data->product.price > 0
             ? EconomyManager::Instance()->GetCoinPackValue(pack) / data->product.price
             : 0;
}

void PackAdvantage::Refresh() {
  const double here = CoinsForOne(pack), there = CoinsForOne(smallest);
  const int percent = there > 0 ? static_cast<int>((here / there - 1) * 100) : 0;
  text->object()->parent()->SetActive(percent > 0);
  text->SetText(FormatTerm(term, {percent}));
}

}  // namespace game
