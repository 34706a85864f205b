#include "game/ads_analytics/AdVideoStateRefresh.h"

#include "game/ads_analytics/AdManager.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/run/GM.h"
#include "game/screens/ButtonFlash.h"

namespace game {

FIELDS(AdVideoStateRefresh, videoAdvertObj, noVideoAdvertObj, buttonFlash, interval)

void AdVideoStateRefresh::OnCreate() {
  loop_ = UpdateAdVideoState();
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_VIDEO_AD_STATE, this,
                                          &AdVideoStateRefresh::RefreshVideoState);
}
void AdVideoStateRefresh::OnEnable() { StartRoutine(loop_); }
void AdVideoStateRefresh::OnDisable() { PauseRoutine(loop_); }

void AdVideoStateRefresh::RefreshVideoState() { adIsReady = false; }

Routine AdVideoStateRefresh::UpdateAdVideoState() {
  RefreshState();
  while (true) {
    if (GM::Instance()->gameState != GameState::Zoo) co_await NextFrame();
    RefreshState();
    co_await Seconds(interval);
  }
}

void AdVideoStateRefresh::RefreshState() {
  const auto ads = AdManager::Instance();
  // In China the buttons of videos are always alive: ask whether there really is one.
  if (!adIsReady)
    adIsReady = KaltoLocalization::IsChinaChannel() ? ads->IsVideoAdReady() : ads->IsReady();
  if (adRefreshCall && adRefreshCall(adIsReady)) return;
  const auto show = [](const Ref<SceneObject>& part, bool shown) {
    if (part && part->activeSelf() != shown) part->SetActive(shown);
  };
  show(videoAdvertObj, adIsReady);
  show(noVideoAdvertObj, !adIsReady);
  if (buttonFlash && buttonFlash->enabled() != adIsReady) buttonFlash->SetEnabled(adIsReady);
}

}  // namespace game
