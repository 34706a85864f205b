#include "game/zoo/InfoViewEpic.h"

#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/screens/UIController.h"
#include "game/store/PageTarget.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(InfoViewEpic, adoptButtonObject, disableAdoptButtonObject)
HANDLERS(InfoViewEpic, OnAdopt, OnDisableAdopt)

void InfoViewEpic::OnCreate() {
  for (const char* change : {KaltoEventKey::IAP_PAY_CHANGE, KaltoEventKey::PAY_SUBSCRIBE_CHANGE})
    KaltoEventManager::Instance()->Register(change, this, &InfoViewEpic::RefreshStatus);
}

void InfoViewEpic::RefreshStatus() {
  const bool hasMore = SubscribeManager::Instance()->epicAnimalController.HasAnimalInSubscribe() ||
                       !EconomyManager::Instance()->IsUnlockAllEpicAnimal(false);
  adoptButtonObject->SetActive(hasMore);
  disableAdoptButtonObject->SetActive(!hasMore);
}
void InfoViewEpic::OnAdopt() {
  UIController::Instance()->ShowShopAtPage(PageTarget::Animals, true);
}

}  // namespace game
