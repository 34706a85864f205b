#include "game/events/SpecialEventButton.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/Report.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoGameUtils.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Countdown.h"
#include "game/events/SpecialEvent_MissionCtr.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(SpecialEventButton, icon, notification, time)
HANDLERS(SpecialEventButton, ShowMenuUI)

void SpecialEventButton::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SPECIAL_EVENT_MISSION_GET_STATE,
                                          this, &SpecialEventButton::UpdateNotification);
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  icon->SetSprite(event->tokensCollectedIcon.Get());
  Show(time, SpecialEventManager::Instance()->IsActiveEvent<SpecialEvent_Countdown>());
}
void SpecialEventButton::OnStart() { UpdateNotification(); }  // the missions are known by then
void SpecialEventButton::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SPECIAL_EVENT_MISSION_GET_STATE,
                                            this, &SpecialEventButton::UpdateNotification);
}

void SpecialEventButton::UpdateView() {
  const auto* event =
      SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Countdown>();
  if (!event) return;
  const int left = event->SecondsLeft();
  if (left != std::exchange(remainingTime, left))
    timeCountDown->SetText(KaltoGameUtils::GetDHM(left));
}

void SpecialEventButton::UpdateNotification() {
  const auto* missions = SpecialEventManager::Instance()->GetMissionCtr();
  Show(notification, missions && missions->IsHasMissionCanGet());
}

void SpecialEventButton::ShowMenuUI() {
  const auto events = SpecialEventManager::Instance();
  events->ShowMenuUI("eventButton");
  if (*events->SeasonWord()) Report("seasonButtonPressed", events->SeasonWord());
}

}  // namespace game
