#include "game/live_events/BossCatchButtonUI.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/save/Cloud.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(BossCatchButtonUI, IsBossMainUI, catchBtn, adCatchPanel, catchDisableBtn, adCatchInfoTxt,
       adCatchInfoNoAdText)
HANDLERS(BossCatchButtonUI, RefreshCatchState, OnCatchClick, OnAdCatchClick, OnNoAdCatchClick,
         OnEndGameAdCatchClick)

void BossCatchButtonUI::OnCreate() {
  const auto events = KaltoEventManager::Instance();
  events->Register(KaltoEventKey::REFRESH_SPECIAL_BOSS_SELECT, this,
                   &BossCatchButtonUI::OnBossSelect);
  events->Register(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                   &BossCatchButtonUI::OnPlaysChange);
  events->Register(KaltoEventKey::ON_ANIMAL_CAPTURE_EVENT, this,
                   &BossCatchButtonUI::OnCaptureListener);
}
void BossCatchButtonUI::OnDestroy() {
  const auto events = KaltoEventManager::Instance();
  events->UnRegister(KaltoEventKey::REFRESH_SPECIAL_BOSS_SELECT, this,
                     &BossCatchButtonUI::OnBossSelect);
  events->UnRegister(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES, this,
                     &BossCatchButtonUI::OnPlaysChange);
  events->UnRegister(KaltoEventKey::ON_ANIMAL_CAPTURE_EVENT, this,
                     &BossCatchButtonUI::OnCaptureListener);
  SetRetryEnable(true);
}

// By a video, or at midnight.
void BossCatchButtonUI::OnPlaysChange() {
  IsBossMainUI ? RefreshCatchState() : RefreshGameOverUI(specialBossData);
}

// ---- in the window

void BossCatchButtonUI::OnBossSelect(const EventData* payload) {
  const auto boss = EventDataUtils::GetValue<SpecialBossDataRef>(payload, nullptr);
  if (!IsBossMainUI || !boss) return;
  specialBossData = boss;
  RefreshCatchState();
  if (adCatchPanel->activeSelf()) Report("bossVideoOffered", boss->animalId);
}

void BossCatchButtonUI::RefreshCatchState() {
  if (!specialBossData) return;
  const SpecialBossData& boss = *specialBossData;
  const bool open = boss.IsZooSlotVerified() && SpecialBossManager::Instance()->IsEnable();
  const bool plays = boss.HasEnoughChallengeCount();
  const bool video = open && !plays && boss.IsCanChallengeByAd();
  Show(catchBtn, open && plays);
  Show(adCatchPanel, video);
  Show(catchDisableBtn, !(open && plays) && !video);
  RefreshAdCatchInfo();
}

void BossCatchButtonUI::RefreshAdCatchInfo() {
  const std::string left =
      FormatTerm("bossChallenge_Extra", {specialBossData->AvailableAdPlayTimes()});
  if (adCatchInfoTxt) adCatchInfoTxt->SetText(left);
  if (adCatchInfoNoAdText) adCatchInfoNoAdText->SetText(left);
}

void BossCatchButtonUI::OnCatchClick() {
  const SpecialBossDataRef boss = specialBossData;
  if (!boss) return;
  const auto manager = SpecialBossManager::Instance();
  manager->Challenge(boss);
  if (!manager->bossMissionActivated()) return;  // the airship is busy
  Report("bossChallenged", boss->animalId);
  manager->uIController().HideSpecialBossMainUI();
}

void BossCatchButtonUI::OnAdCatchClick() {
  Report("bossVideoAsked", specialBossData->animalId);
  WatchForPlay();
}
void BossCatchButtonUI::WatchForPlay() {
  AdManager::Instance()->ShowVideoAd(
      [boss = specialBossData, inWindow = IsBossMainUI] {
        boss->GiveBackPlay();
        Cloud::Provider().Storage.Save();
        Report(inWindow ? "bossVideoWatched" : "bossVideoWatchedAfterRun", boss->animalId);
        KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_SPECIAL_BOSS_PLAY_TIMES);
      },
      [] {});
}
void BossCatchButtonUI::OnNoAdCatchClick() {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NO_AD_DIALOG);
}

// ---- after a run

void BossCatchButtonUI::InitEndGameUI(SceneObject* retryObj) {
  retry_Button_button_under = retryObj->Find("button_under");
  retry_Button_button_topface = retryObj->Find("button_topface");
}
void BossCatchButtonUI::SetRetryEnable(bool enable) {
  if (IsBossMainUI) return;
  Show(retry_Button_button_under, enable);
  Show(retry_Button_button_topface, enable);
}

void BossCatchButtonUI::RefreshGameOverUI(const SpecialBossDataRef& boss) {
  if (IsBossMainUI) return;
  specialBossData = boss;
  const bool plays = !boss || boss->HasEnoughChallengeCount();
  const bool video = !plays && boss->IsCanChallengeByAd();
  SetRetryEnable(plays);
  Show(adCatchPanel, video);
  Show(catchDisableBtn, !plays && !video);
  if (boss) RefreshAdCatchInfo();
  if (video) Report("bossVideoOfferedAfterRun", boss->animalId);
}

void BossCatchButtonUI::OnEndGameAdCatchClick() {
  Report("bossVideoAskedAfterRun", specialBossData->animalId);
  WatchForPlay();
}

void BossCatchButtonUI::OnCaptureListener() {
  if (!IsBossMainUI) object()->SetActive(false);
}

}  // namespace game
