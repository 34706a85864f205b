#include "game/live_events/MediumEventsController.h"

#include "engine/scene/World.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAccumulateeConstants.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/KaltoEventManager.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/live_events/MediumEventsMainUI.h"
#include "game/live_events/MediumEventsManager.h"
#include "game/screens/Hud.h"
#include "game/screens/UIControllerManager.h"
#include "game/screens/UIPopupManager.h"

namespace game {

FIELDS(MediumEventsController)

void MediumEventsController::OnCreate() {
  const auto events = KaltoEventManager::Instance();
  events->Register(MediumEventsKey::SHOW_MAIN_UI, this, &MediumEventsController::ShowMainUI);
  events->Register(MediumEventsKey::HIDE_MAIN_UI, this, &MediumEventsController::HideMainUI);
}
void MediumEventsController::OnDestroy() {
  const auto events = KaltoEventManager::Instance();
  events->UnRegister(MediumEventsKey::SHOW_MAIN_UI, this, &MediumEventsController::ShowMainUI);
  events->UnRegister(MediumEventsKey::HIDE_MAIN_UI, this, &MediumEventsController::HideMainUI);
}

// Last in the column, once the others are there.
void MediumEventsController::OnStart() {
  CallLater("button", 0.5f, [] {
    if (!World::FindFirst<UIControllerManager>()) return;
    Transform* column = UIControllerManager::Instance()->GetKaltoUIMenuRightController();
    column = column ? column->Find("VerticalLayoutGroup") : nullptr;
    if (column) GamePrefabsLoader::LoadUiPrefabs("MediumEvents/MediumEventsHomeUI", column);
  });
}

void MediumEventsController::ShowMainUI() {
  if (!MediumEventsManager::Instance()->IsEnable()) return;
  if (!Hud::Panel(mainUI, "MediumEvents/MediumEventsMainUI")) return;
  mainUI->object()->SetActive(true);
  mainUI->Refresh();
  Report("tasks", SwrveAccumulateeConstants::PK_ACCUMULATE_MAIN_DISPLAY, "1");
}
void MediumEventsController::HideMainUI() {
  if (!mainUI) return;
  World::Destroy(mainUI->object());
  mainUI = nullptr;
  UIPopupManager::Instance()->PopupQueueExecute();
}

}  // namespace game
