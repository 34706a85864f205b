#include "game/platform/RecordVideoManager.h"

#include "engine/core/Localisation.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/platform/KaltoNxoRecordVideo.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/LoginManager.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(RecordVideoManager)

void RecordVideoManager::OnStart() {
  const UIController* ui = World::FindFirst<UIController>();
  if (!ui) return;
  zooPlace_ = ui->transform()->Find("CANVAS/HUD/Zoo/bar_bot");
  startPlace_ = ui->transform()->Find("CANVAS/HUD/MissionScreenStart/EverythingBelow");
  if (!zooPlace_ || !startPlace_) return;
  RecordVideoButton = GamePrefabsLoader::LoadUiPrefabs("RecordVideoButton", zooPlace_.get());
  if (!RecordVideoButton) return;
  toggle = RecordVideoButton->Get<Toggle>();
  RecordVideoButton->SetActive(false);
  ShowZooButton();
  KaltoEventManager::Instance()->Register(KaltoEventKey::AIRSHIP_TRANSITION_IN_COMPLETE, this,
                                          &RecordVideoManager::ShowZooButton);
}
void RecordVideoManager::ShowZooButton() { ShowRecordVideoButton(true); }

bool RecordVideoManager::supportRecorderVideo() {
  return FeatureDifferencesManager::Instance()->IsRecorderVideo();
}

void RecordVideoManager::ShowRecordVideoButton(bool show) {
  if (!RecordVideoButton || ZooManager::Instance()->AnimalCountTotal() <= 1 ||
      !supportRecorderVideo())
    return;
  const bool isInZoo = GM::Instance()->gameState != GameState::Game;
  RecordVideoButton->transform()->SetParent(isInZoo ? zooPlace_.get() : startPlace_.get(), false);
  RecordVideoButton->SetActive(show);
}

void RecordVideoManager::startRecordVideo() {
  if (!toggle || !toggle->isOn) return;
  Report("runFilmed");
  LoginManager::Instance()->Login(
      [asked = toggle](int resultCode) {  // off again: the ride is over by now
        if (resultCode == 1 && asked && asked->isOn) googleStartScreenRecorder();
      },
      false);
}

void RecordVideoManager::googleStartScreenRecorder() {
  if (supportRecorderVideo()) return KaltoNxoRecordVideo::BeginRecordVideo();
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::GAME_PUASE);
  KaltoNxoUtils::ShowAlert("", Localisation::Term("NotSupportGoogleRecorderWindowTitle"),
                           Localisation::Term("AdWarrningMessageWindowMsgConfirm"));
}

void RecordVideoManager::stopScreenRecorder() {
  if (!toggle) return;
  if (toggle->isOn) KaltoNxoRecordVideo::StopRecordVideo();
  toggle->SetIsOn(false);
}
void RecordVideoManager::showScreenRecorder() { KaltoNxoRecordVideo::ShowRecordVideo(); }

}  // namespace game
