#include "game/live_events/MediumEventsHomeUI.h"

#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAccumulateeConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/live_events/MediumEventsManager.h"

namespace game {

FIELDS(MediumEventsHomeUI, timeText, notification)
HANDLERS(MediumEventsHomeUI, OnClick)

void MediumEventsHomeUI::OnCreate() {
  KaltoEventManager::Instance()->Register(MediumEventsKey::DATA_CHANGE, this,
                                          &MediumEventsHomeUI::Refresh);
}
void MediumEventsHomeUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(MediumEventsKey::DATA_CHANGE, this,
                                            &MediumEventsHomeUI::Refresh);
}
void MediumEventsHomeUI::OnEnable() {
  CallEvery("refresh", 0, 1, [this] { Refresh(); });
}

void MediumEventsHomeUI::Refresh() {
  const auto tasks = MediumEventsManager::Instance();
  object()->SetActive(tasks->IsEnable());
  timeText->SetText(KaltoGameUtils::GetDHM(tasks->GetRemindSeconds()));
  notification->SetActive(tasks->IsCanReward());
}
void MediumEventsHomeUI::OnClick() {
  Report("tasks", SwrveAccumulateeConstants::PK_ACCUMULATE_HOME_BUTTON, "1");
  KaltoEventManager::Instance()->PostNotify(MediumEventsKey::SHOW_MAIN_UI);
}

}  // namespace game
