#include "game/offers/GiftListItemView.h"

#include <algorithm>

#include "engine/ui/LayoutElement.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/offers/GiftLockButton.h"
#include "game/offers/GiftManager.h"
#include "game/offers/SpecialSaleInfoUI.h"
#include "game/screens/GoodsPicture.h"
#include "game/store/ProductGoods.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(GiftListItemView, picture, title, description, shopRefresh, buyButton, ownedButton,
       privilegeButton, indicator, _giftLockButton, layoutElement, height, heightWithMore)
HANDLERS(GiftListItemView, OnInfoClick)

// Whatever is the most beautiful in it; of several alike, one that is new to the player. What comes
// on several days has the picture of its window: the bird is that of revives alone.
static void ShowBest(GoodsPicture& picture, const GiftModel& model) {
  const auto contents = model.reward.Contents();
  const auto best = std::find_if(contents.begin(), contents.end(),
                                 [](const auto& thing) { return thing->Type != RewardType::Coin; });
  if (best != contents.end() && model.type != GiftType::Liberty) {
    const auto fresh = std::find_if(best, contents.end(), [&](const auto& thing) {
      return thing->Type == (*best)->Type && !thing->IsOwn();
    });
    return picture.ShowReward(fresh == contents.end() ? **best : **fresh);
  }
  if (contents.empty())
    picture.Show("ui/icons/Trader");
  else
    picture.Show("models/store/pileOfCoins");
}

void GiftListItemView::RefreshView(const GiftModel& model) {
  const auto gifts = GiftManager::Instance();
  if (_model != &model) ShowBest(*picture, model);
  _model = &model;
  title->SetText(model.giftName);
  indicator->SetText(model.indicatorType == GiftIndicatorType::HOT ? "热卖" : "新");
  indicator->transform()->parent()->object()->SetActive(model.indicatorType !=
                                                        GiftIndicatorType::None);

  const bool isOwned = gifts->IsGiftPurchased(model), isLocked = !isOwned && gifts->IsLock(model),
             isPrivilege = model.type == GiftType::Liberty;
  ownedButton->SetActive(isOwned && !isPrivilege);
  privilegeButton->SetActive(isOwned && isPrivilege);
  std::string more = isOwned ? "" : ProductGoods::OwnedPart(model.giftId, OfferPackType::None);
  if (!isOwned && !isLocked && more.empty())
    more = ProductGoods::HomelessPart(model.reward.Contents());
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
  SpecialSaleInfoUI::Open(_model->giftName, _model->reward.Contents());
}

}  // namespace game
