#include "game/offers/TraderManagerUI.h"

#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"
#include "game/live_events/AOTDManager.h"
#include "game/offers/KaltoTraderView.h"
#include "game/offers/TraderManager.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(TraderManagerUI, screenRoot, TraderPanel)

void TraderManagerUI::Show() {
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!screenRoot || !airship) return;
  AOTDManager::Instance()->AOTDHasBeenViewed = true;
  TraderManager::Instance()->UpdateTraderButton();
  airship->DeselectAll();
  screenRoot->SetActive(true);
  const bool sells = !BadgeManager::Instance()->IsEnable();
  screenRoot->Find("activeRoot/Title")->SetActive(sells);
  TraderPanel->object()->SetActive(sells);
  if (sells) TraderPanel->UpdateOfferVisuals();
  Cloud::Provider().Storage.Save();
}

void TraderManagerUI::Hide() {
  if (screenRoot) screenRoot->SetActive(false);
}
void TraderManagerUI::Close() {
  if (screenRoot && screenRoot->activeInHierarchy()) UIController::Instance()->HideTrader();
}

}  // namespace game
