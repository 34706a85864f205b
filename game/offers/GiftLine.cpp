#include "game/offers/GiftLine.h"

#include "engine/ui/Text.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/core/FormatText.h"
#include "game/offers/RechargeGiftRewardInfo.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/Windows.h"

namespace game {

FIELDS(GiftLine, picture, text, info)
HANDLERS(GiftLine, ShowDetails)

// The picture that the table names, or the thing itself.
static void ShowGift(GoodsPicture& picture, RechargeGiftRewardInfo& gift, bool large) {
  RewardInfo* only = gift.rewards().size() == 1 ? gift.rewards()[0].get() : nullptr;
  const bool isModel = large && gift.describeType == DescribeType::ShowAnimation;
  if (!only || (!isModel && !gift.iconPath.empty())) return picture.ShowIcon(gift.Icon());
  const DecorationData* decoration =
      only->Type == RewardType::Decoration
          ? DecorationManager::Instance()->GetDecoration(only->GoodsId)
          : nullptr;
  if (decoration)
    picture.ShowThing(decoration->GetNomePath());
  else
    picture.ShowReward(*only);
}

void GiftLine::RefreshView(RechargeGiftRewardInfo& gift) {
  gift_ = &gift;
  ShowGift(*picture, gift, !info);
  text->SetText(gift.Name());
  if (info) info->SetActive(gift.describeType != DescribeType::Hide);
}

void GiftLine::ShowReward(RewardInfo& reward) {
  picture->ShowReward(reward);
  text->SetText(reward.IsOwn() ? FormatTerm("purchaseOwned", {NameOf(reward)}) : NameOf(reward));
  info->SetActive(false);
}

void GiftLine::ShowDetails() {
  Windows::Instance()->Open("RechargeGiftDetailUI");
  Windows::Instance()->Front()->Get<GiftLine>()->RefreshView(*gift_);
}

}  // namespace game
