#include "game/offers/MapDiscountMainUI.h"

#include <fmt/format.h>

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/offers/MapDiscountManager.h"
#include "game/offers/OfferPages.h"

namespace game {

FIELDS(MapDiscountMainUI, pages)

void MapDiscountMainUI::RefreshView() {
  const auto manager = MapDiscountManager::Instance();
  const std::vector<MapDiscountData> rows = manager->GetOffered();
  std::vector<OfferPages::Page> areas;
  for (const MapDiscountData& row : rows) {
    OfferPages::Page& page = areas.emplace_back();
    page.product = row.purchaseId;
    page.productBefore = row.originalPurchaseId;
    page.picture = row.mapImagePath;
    page.area = row.mapType;
    page.mark = fmt::format("-{}%", manager->MapDiscount());
    page.title = Localisation::Term(row.mapNameKey);
    page.text = Localisation::Term("shopWorldNote");
  }
  pages->hasBothArrows = true;
  pages->SetOnSale(manager->IsDiscountDuration());
  pages->turned = [this] { Report("mapSaleShown", ToString(pages->current()->area)); };
  pages->SetPages(std::move(areas));
}

int MapDiscountMainUI::GetRemainingTime() {
  return MapDiscountManager::Instance()->GetRemainingTime();
}
std::string MapDiscountMainUI::TimeText(int seconds) {
  return FormatTerm("offerEndsIn", {Helper2D::GetHMS(seconds)});
}

void MapDiscountMainUI::OnTimeOver() { pages->SetOnSale(false); }

}  // namespace game
