#include "game/offers/SpecialSaleMainUI.h"

#include "engine/ui/Text.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoGameUtils.h"
#include "game/offers/SalePage.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/offers/SpecialSaleController.h"

namespace game {

FIELDS(SpecialSaleMainUI, pages, title, nextText, nextTime, timeLine, next)

static SpecialSaleController& TheSale() { return *SpecialOfferManager::Instance()->saleCtr; }

void SpecialSaleMainUI::RefreshView() {
  const SpecialSalePackData* present = TheSale().activePackData();
  if (!present) return Close();
  title->SetTerm(TheSale().EnableNewTitle() ? "megaBundle_Title_Regular" : "megaBundle_Title");
  waits_ = present->IsWaitPackData();
  end_ = present->EndTime;
  std::vector<OfferPages::Page> products;
  for (SpecialSaleData* row : present->Active()) products.push_back(SalePage(*row));
  const bool hasProducts = !products.empty();
  pages->SetPages(std::move(products));
  pages->object()->SetActive(hasProducts);
  timeLine->SetActive(hasProducts);
  next->SetActive(!hasProducts);
  // A player who has bought all of the last sale waits for nothing.
  nextText->SetTerm(waits_ ? "megaBundle_CountDown" : "specialSaleAllBought");
}

int SpecialSaleMainUI::GetRemainingTime() {
  const SpecialSalePackData* present = TheSale().activePackData();
  if (waits_ && present && !present->IsWaitPackData()) RefreshView();  // the next sale has begun
  return end_ - EventTimer::GetCurrTimeLocal();
}
std::string SpecialSaleMainUI::TimeText(int seconds) {
  nextTime->SetText(KaltoGameUtils::GetDHM(seconds));
  return OfferWindow::TimeText(seconds);
}

}  // namespace game
