#include "game/offers/GiftListItemView.h"

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/offers/GiftInfoView.h"
#include "game/offers/GiftLockButton.h"
#include "game/offers/GiftManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(GiftListItemView, picture, title, description, shopRefresh, buyButton, ownedButton,
       privilegeButton, indicator, _giftLockButton, layoutElement, height, heightWithMore)
HANDLERS(GiftListItemView, OnInfoClick)

void GiftListItemView::RefreshView(const GiftModel& model) {
  const auto gifts = GiftManager::Instance();
  if (_model != &model) picture->Show(GiftManager::kPictures + model.giftId);
  _model = &model;
  title->SetText(model.giftName);
  indicator->SetText(model.indicatorType == GiftIndicatorType::HOT ? "热卖" : "新");
  indicator->transform()->parent()->object()->SetActive(model.indicatorType !=
                                                        GiftIndicatorType::None);

  const bool isOwned = gifts->IsGiftPurchased(model), isLocked = !isOwned && gifts->IsLock(model),
             isPrivilege = model.type == GiftType::Liberty;
  ownedButton->SetActive(isOwned && !isPrivilege);
  privilegeButton->SetActive(isOwned && isPrivilege);
  const std::string more = isOwned    ? ""
                           : isLocked ? FormatTerm("GIFT_UNLOCK_TIPS", {model.userLevel})
                                      : ProductGoods::OwnedPart(model.giftId, OfferPackType::None);
  description->SetText(model.giftDes + (more.empty() ? "" : "\n" + more));
  layoutElement->preferredHeight = more.empty() ? height : heightWithMore;
  buyButton->SetActive(!isOwned && !isLocked);
  _giftLockButton->UpdateLockMessage(model, isLocked);
  shopRefresh->purchaseId =
      LiveOpsManager::Instance()->permanentController.GetReplacePurchaseId(model.giftId);
  shopRefresh->RequestProductInfo();
}

void GiftListItemView::OnInfoClick() {
  Report("giftLookedAt", _model->giftId);
  GiftInfoView::Open(*_model);
}

}  // namespace game
