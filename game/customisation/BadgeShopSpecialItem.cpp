#include "game/customisation/BadgeShopSpecialItem.h"

#include "engine/core/Log.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveBadgeConstants.h"
#include "game/airships/DecorationData.h"
#include "game/airships/DecorationManager.h"
#include "game/core/Auto.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/economy/RewardInfo.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"

namespace game {

FIELDS(BadgeShopSpecialItem, m_txtTimer)

void BadgeShopSpecialItem::Init(const BadgeSpecialOnlineData& data, bool isSetAsFirst) {
  m_data = data;
  m_rewardInfo = RewardInfo::Create(data.type, data.goodsId, 1);
  decorationData = data.type == RewardType::Decoration
                       ? DecorationManager::Instance()->GetDecoration(data.goodsId)
                       : nullptr;
  object()->SetActive(m_rewardInfo != nullptr);
  if (!m_rewardInfo)
    return Log::Warning("No Special Item : {0} {1}", ToString(data.type), data.goodsId);
  ShowGoods(*m_rewardInfo, data.badgeCost);
  if (isSetAsFirst) transform()->SetAsFirstSibling();
}

bool BadgeShopSpecialItem::IsShipDecoeation() const {
  return decorationData && decorationData->IsShip();
}
bool BadgeShopSpecialItem::IsEnclosureDecoeation() const {
  return decorationData && decorationData->IsEnclosure();
}

Routine BadgeShopSpecialItem::CountDown() {
  while (!m_rewardInfo) co_await NextFrame();
  for (;;) {
    const int left = m_data.endTimeSeconds - EventTimer::GetCurrTimeLocal();
    m_txtTimer->SetText(KaltoGameUtils::GetDHM(std::max(left, 0)));
    if (left < 0) object()->SetActive(false);
    co_await Auto::WaitUnscaledTime(1);
  }
}

void BadgeShopSpecialItem::OnBadgePayButton() {
  CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  if (!m_rewardInfo || m_rewardInfo->IsOwn() ||
      !BadgeManager::Instance()->BadgePay(m_data.badgeCost))
    return;
  m_rewardInfo->Handle("BadgeSpecial", true);
  ShowFace(*m_rewardInfo);
  Report("badgeShop", SwrveBadgeConstants::PK_CURRENCY_EXCHANGE, m_data.goodsId);
}

}  // namespace game
