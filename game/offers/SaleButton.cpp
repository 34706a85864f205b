#include "game/offers/SaleButton.h"

#include "engine/ui/Text.h"
#include "game/core/Helper2D.h"
#include "game/offers/SpecialOfferManager.h"

namespace game {

FIELDS(SaleButton, notificationIcon)

void SaleButton::UpdateView() {
  const auto offers = SpecialOfferManager::Instance();
  const int left = offers->offerPacks->GetRemainingTime();
  if (left <= 0) object()->SetActive(false);
  if (left <= 0 || left == remainingTime) return;
  remainingTime = left;
  timeCountDown->SetText(Helper2D::GetDHM(left));
  notificationIcon->SetActive(!offers->IsSeen());
}

}  // namespace game
