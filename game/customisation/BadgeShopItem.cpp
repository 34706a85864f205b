#include "game/customisation/BadgeShopItem.h"

#include "game/customisation/BadgeExchangeItemData.h"
#include "game/customisation/BadgeManager.h"

namespace game {

FIELDS(BadgeShopItem, m_contentNode, m_emptyNode)

void BadgeShopItem::Init(const BadgeExchangeItemData* row) {
  m_data = row && row->rewardInfo() ? row : nullptr;
  m_contentNode->SetActive(m_data != nullptr);
  m_emptyNode->SetActive(!m_data);
  if (m_data)
    ShowGoods(*m_data->rewardInfo(), m_data->badgeCost);
  else
    goodsId_.clear();
}

void BadgeShopItem::OnBadgePayButton() {
  if (!m_data) return;
  const auto badges = BadgeManager::Instance();
  // The lesson hands it over itself.
  if (!badges->IsTutorialComplete() && m_data->goodsId == BadgeManager::GUIDE_DECORATION)
    badges->BadgePay(m_data->badgeCost);
  else if (badges->Exchange(m_data->id))
    ShowFace(*m_data->rewardInfo());
}

}  // namespace game
