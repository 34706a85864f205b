#include "game/offers/SpecialSaleMainUI.h"

#include "engine/core/Localisation.h"
#include "engine/ui/Text.h"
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
  shown_ = present->Active();
  std::vector<OfferPages::Page> products;
  for (SpecialSaleData* row : shown_) products.push_back(SalePage(*row));
  pages->SetPages(std::move(products));
  pages->object()->SetActive(!shown_.empty());
  timeLine->SetActive(!shown_.empty());
  next->SetActive(shown_.empty());
  // Who has bought all of the last sale waits for nothing.
  nextText->SetTerm(present->IsWaitPackData() ? "megaBundle_CountDown" : "specialSaleAllBought");
}

int SpecialSaleMainUI::GetRemainingTime() {
  const SpecialSalePackData* present = TheSale().activePackData();
  if (present && present->Active() != shown_) RefreshView();  // another sale has begun
  return TheSale().GetRemainingTime();
}
std::string SpecialSaleMainUI::TimeText(int seconds) {
  nextTime->SetText(KaltoGameUtils::GetDHM(seconds));
  return OfferWindow::TimeText(seconds);
}

}  // namespace game
