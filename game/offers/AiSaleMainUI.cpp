#include "game/offers/AiSaleMainUI.h"

#include "game/ads_analytics/Report.h"
#include "game/offers/AiSaleController.h"
#include "game/offers/SalePage.h"
#include "game/offers/SpecialOfferManager.h"

namespace game {

FIELDS(AiSaleMainUI, pages)

void AiSaleMainUI::RefreshView() {
  shown_ = SpecialOfferManager::Instance()->aiSaleCtr->GetSaleList();
  std::vector<OfferPages::Page> products;
  for (const AiSaleData* row : shown_) {
    OfferPages::Page& page = products.emplace_back(SalePage(*row));
    if (const int coins = row->additionalMedCoins(); coins > 0) page.bonus = std::to_string(coins);
  }
  pages->SetOnSale(GetRemainingTime() > 0);
  pages->turned = [this] { OnTurned(); };
  pages->SetPages(std::move(products));
}

void AiSaleMainUI::OnTurned() {
  const AiSaleData* row = shown_[static_cast<size_t>(pages->index())];
  Report(row->offerPackType == OfferPackType::AiSale ? "recommendedSaleShown" : "campaignSaleShown",
         row->purchaseId);
}

int AiSaleMainUI::GetRemainingTime() {
  return SpecialOfferManager::Instance()->aiSaleCtr->GetRemainingTime();
}
void AiSaleMainUI::OnTimeOver() { pages->SetOnSale(false); }

}  // namespace game
