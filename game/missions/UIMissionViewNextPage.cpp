#include "game/missions/UIMissionViewNextPage.h"

#include <algorithm>
#include <utility>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/VideoWords.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/UIMissionView.h"
#include "game/missions/UIMissionViewGenericPage.h"
#include "game/platform/PushMessageManager.h"
#include "game/store/AdToIAP_RefreshMission.h"
#include "game/store/AdToIAP_ReplaceMission.h"

namespace game {

FIELDS(UIMissionViewNextPage, textTimer, buttonSkipActive, buttonCooldown, buttonCooldownTimer,
       buttonBack)
HANDLERS(UIMissionViewNextPage, UICallback_Invoke)

// ---- its states

void UIMissionViewNextPage::SetViewState(ViewState state) {
  viewState = state;
  shownAt_ = 0;
  if (!MissionManager::Instance()->GetActiveMissionController())
    return Log::Error("Mission Controller is null");
  switch (state) {
    case ViewState::NEW:
      return EnterNew();
    case ViewState::REPLACE:
      return EnterReplace();
    case ViewState::COOLDOWN:
    case ViewState::WAITING:
      PushMessageManager::Instance()->mHasLeftUnlockTask = true;
      ShowTime("missionTimerWithoutOffer");
      return SetButtonState(state);
    default:
      Log::Error("Unhandled Visual State");
  }
}

void UIMissionViewNextPage::EnterNew() {
  ShowTime("missionTimer");
  ReportVideoShown(Videos::kNewMission);
  PushMessageManager::Instance()->mHasLeftUnlockTask = true;
  SetButtonState(ViewState::NEW);
  AdToIAP_RefreshMission::Instance()->ShowIAPRefreshMissionBar(buttonSkipActive, textTimer, this);
}

void UIMissionViewNextPage::EnterReplace() {
  ReportVideoShown(Videos::kOtherMission);
  textTimer->SetText(Localisation::Term("missionReplace"));
  SetButtonState(ViewState::REPLACE);
  AdToIAP_ReplaceMission::Instance()->ShowIAPReplaceMissionBar(buttonSkipActive, textTimer, this);
}

void UIMissionViewNextPage::SetButtonState(ViewState state) {
  const bool offers = state == ViewState::NEW || state == ViewState::REPLACE;
  buttonSkipActive->SetActive(offers && !selectionEnabled);
  buttonCooldown->SetActive(state == ViewState::COOLDOWN && !selectionEnabled);
  buttonBack->SetActive(selectionEnabled);
  initComplete = true;
}

void UIMissionViewNextPage::ShowTime(const char* term) {
  const int left = std::max(0, MissionManager::Instance()->TimeTillNextMission());
  textTimer->SetText(FormatTerm(term, {Helper2D::GetHM(left)}));
}

// ---- as time goes by

void UIMissionViewNextPage::OnUpdate() {
  const int now = EventTimer::GetCurrTime();
  if (!initComplete || std::exchange(shownAt_, now) == now) return;
  if (viewState == ViewState::COOLDOWN)
    UpdateView_Cooldown();
  else if (viewState != ViewState::REPLACE)
    UpdateMissionTimer();
}

void UIMissionViewNextPage::UpdateMissionTimer() {
  ShowTime(viewState == ViewState::WAITING ? "missionTimerWithoutOffer" : "missionTimer");
  const auto missions = MissionManager::Instance();
  const MissionControllerBase* active = missions->GetActiveMissionController();
  if (triedToGrant_ || !active || active->IsTrackingFull() || missions->TimeTillNextMission() > 0)
    return;
  triedToGrant_ = true;
  missions->AdSuccessNewMission(true);  // the view removes this row
}

void UIMissionViewNextPage::UpdateView_Cooldown() {
  const int wait = MissionManager::Instance()->TimeTillNextAdMission();
  buttonCooldownTimer->SetText(Helper2D::GetHMSTruncated(wait));
  UpdateMissionTimer();
  if (wait <= 0 && !triedToGrant_) SetViewState(ViewState::NEW);
}

// ---- its button

void UIMissionViewNextPage::UICallback_Invoke() {
  if (!MissionManager::Instance()->GetActiveMissionController()) return;
  if (viewState == ViewState::NEW) AdManager::Instance()->ShowAd_NewMission();
  if (viewState != ViewState::REPLACE) return;
  selectionEnabled = !selectionEnabled;
  textTimer->SetText(
      Localisation::Term(selectionEnabled ? "selectAMissionToReplace" : "missionReplace"));
  SetButtonState(ViewState::REPLACE);
  missionView->SetMissionSelect(selectionEnabled);
  if (selectStateCall) selectStateCall();
}

void UIMissionViewNextPage::SetPageSelectCall(const std::function<void(int slotIdx)>& call) {
  for (const auto& page : missionView->Pages())
    if (auto* mission = dynamic_cast<UIMissionViewGenericPage*>(page.get()))
      mission->selectCall = call;
}

void UIMissionViewNextPage::OnDisable() {
  if (AdToIAP_ReplaceMission::InstanceExists()) AdToIAP_ReplaceMission::Instance()->ClearView();
  if (AdToIAP_RefreshMission::InstanceExists()) AdToIAP_RefreshMission::Instance()->ClearView();
}

}  // namespace game
