#include "game/customisation/BadgeOnUI.h"

#include "engine/scene/RectTransform.h"
#include "game/core/Auto.h"
#include "game/core/EventTimer.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"

namespace game {

FIELDS(BadgeOnUI, m_contentNode, m_txtCount, badgeRewardType, m_eventId, ignoreTutorial)

void BadgeOnUI::OnEnable() {
  m_contentNode->SetActive(ignoreTutorial || !BadgeManager::Instance()->DisableForTutorial());
}
void BadgeOnUI::OnStart() {
  if (badgeRewardType == BadgeRewardType::None || m_eventId.empty()) return;
  ignoreTutorial = badgeRewardType == BadgeRewardType::Map;
  Init(BadgeManager::Instance()->GetRewardAmount(badgeRewardType, m_eventId));
}

bool BadgeOnUI::Init(int count) {
  const bool shown = count > 0 && BadgeManager::Instance()->IsEnable();
  object()->SetActive(shown);
  if (shown) m_txtCount->SetText("+" + std::to_string(count));
  return shown;
}

void BadgeOnUI::SetupIAP(const std::string& productId) {
  Init(BadgeManager::Instance()->GetIapRewardAmount(productId));
}
void BadgeOnUI::SetupVIP(int vipLevel) {
  Init(BadgeManager::Instance()->GetVipRewardAmount(vipLevel));
}
void BadgeOnUI::SetupVIPDaily(int vipLevel) {
  Init(BadgeManager::Instance()->GetVipDailyRewardAmount(vipLevel));
}

void BadgeOnUI::SetupMap(Area area, int areaLevel) {
  ignoreTutorial = true;
  if (!Init(BadgeManager::Instance()->GetMapUnlockRewardAmount(area, areaLevel))) return;
  m_contentNode->SetActive(true);
  const DateTime now = EventTimer::GetCurrentTimeDateLocal();
  if (mapOpenTimer.Value().ends_with(now.Format("MM-dd")) || !IsActive()) return;
  mapOpenTimer = now.Format("yyyy-MM-dd");
  StartRoutine(Bounce());
  Cloud::Provider().Storage.Save();
}

// Where it began is where it ends, also when it is hidden meanwhile.
struct HoppingRect {
  explicit HoppingRect(RectTransform* r) : rect(r), rest(r->anchoredPosition()) {}
  ~HoppingRect() {
    if (rect) rect->SetAnchoredPosition(rest);
  }
  Ref<RectTransform> rect;
  Vec2 rest;
};

Routine BadgeOnUI::Bounce() {
  const HoppingRect tag(object()->rect());
  for (int round = 0; round < 2; ++round) {
    co_await Auto::WaitUnscaledTime(1.5f);
    for (int hop = 0; hop < 3; ++hop) {
      co_await Auto::MoveToRect(tag.rect, tag.rest + Vec2(0, 30), 0.3f, {}, true);
      co_await Auto::MoveToRect(tag.rect, tag.rest, 0.3f, {}, true);
    }
  }
}

}  // namespace game
