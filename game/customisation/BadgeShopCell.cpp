#include "game/customisation/BadgeShopCell.h"

#include "engine/ui/Button.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/core/economy/RewardInfo.h"
#include "game/customisation/BadgeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(BadgeShopCell, m_icon, m_txtName, m_txtCost, m_txUse, m_payNode, m_ownNode, m_lockedNode,
       m_descButton)
HANDLERS(BadgeShopCell, OnBadgePayButton, OnLockedButton, OnShowItemDetailUIClick)

void BadgeShopCell::ShowGoods(RewardInfo& reward, int badges) {
  if (!goodsId_.empty() && goodsId_ != reward.GoodsId) m_payNode->Get<Button>()->SetAsksAnew();
  goodsId_ = reward.GoodsId;
  const DecorationData* decoration = reward.Type == RewardType::Decoration
                                         ? DecorationManager::Instance()->GetDecoration(goodsId_)
                                         : nullptr;
  const bool isForHomes = decoration && decoration->IsEnclosure();
  m_icon->ShowReward(reward);
  m_txtName->SetText(isForHomes ? "" : reward.GetRewardsDesc());
  m_txtCost->SetText(std::to_string(badges));
  if (m_txUse) {
    m_txUse->SetText(isForHomes ? decoration->GetEnclosureDecorationDesc() : "");
    m_txUse->object()->SetActive(isForHomes);
  }
  Show(m_descButton, decoration && decoration->IsShip());
  ShowFace(reward);
}

void BadgeShopCell::ShowFace(RewardInfo& reward) {
  const bool owned = reward.IsOwn();
  const bool locked = !owned && reward.Type == RewardType::Animal &&
                      AnimalManager::Instance()->IsAnimalLocked(reward.GoodsId);
  m_ownNode->SetActive(owned);
  m_lockedNode->SetActive(locked);
  m_payNode->SetActive(!owned && !locked);
}

void BadgeShopCell::OnLockedButton() {
  BadgeManager::Instance()->ShowBadgeToast(
      AnimalManager::Instance()->GetAnimalUnlockedDesc(goodsId_));
}
void BadgeShopCell::OnShowItemDetailUIClick() {
  BadgeManager::Instance()->ShowItemDetailUI(goodsId_);
}

}  // namespace game
