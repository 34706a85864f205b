#include "game/live_events/SpecialBossAnimalSaleUI.h"

#include <utility>

#include "engine/scene/World.h"
#include "game/ads_analytics/Report.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/screens/GoodsPicture.h"
#include "game/screens/UIPopupManager.h"
#include "game/store/ShopRefresh.h"

namespace game {

FIELDS(SpecialBossAnimalSaleUI, titleTxt, animalPicture, shopRefresh)
HANDLERS(SpecialBossAnimalSaleUI, OnBackClick)

void SpecialBossAnimalSaleUI::OnCreate() {
  const auto events = KaltoEventManager::Instance();
  events->Register(KaltoEventKey::IAP_PAY_CHANGE, this, &SpecialBossAnimalSaleUI::HideUi);
  events->Register(KaltoEventKey::LIVEOPS_PERMANENT_REFRESH, this,
                   &SpecialBossAnimalSaleUI::OnReplaceIap);
}
void SpecialBossAnimalSaleUI::OnDestroy() {
  const auto events = KaltoEventManager::Instance();
  events->UnRegister(KaltoEventKey::IAP_PAY_CHANGE, this, &SpecialBossAnimalSaleUI::HideUi);
  events->UnRegister(KaltoEventKey::LIVEOPS_PERMANENT_REFRESH, this,
                     &SpecialBossAnimalSaleUI::OnReplaceIap);
  if (specialBossData)
    LiveOpsManager::Instance()->permanentController.RemoveShopRefresh(specialBossData->purchaseId);
}

void SpecialBossAnimalSaleUI::RefreshView(const SpecialBossDataRef& boss, bool isNotification) {
  specialBossData = boss;
  IsNotification = isNotification;
  if (!boss) return;
  auto& sales = LiveOpsManager::Instance()->permanentController;
  sales.AddShopRefresh(boss->purchaseId, shopRefresh.get());
  shopRefresh->purchaseId = sales.GetReplacePurchaseId(boss->purchaseId);
  shopRefresh->RequestProductInfo();
  titleTxt->SetTerm(boss->animalId + "Name");
  animalPicture->ShowAnimal(boss->animalId);
  animalPicture->fill = boss->modelScale;
}
void SpecialBossAnimalSaleUI::OnReplaceIap() {
  const std::string id =
      LiveOpsManager::Instance()->permanentController.GetReplacePurchaseId(shopRefresh->purchaseId);
  if (id == shopRefresh->purchaseId) return;
  shopRefresh->purchaseId = id;
  shopRefresh->RequestProductInfo();
}

void SpecialBossAnimalSaleUI::HideUi(const EventData* payload) {
  if (!specialBossData || EventDataUtils::GetValue(payload, "") != shopRefresh->purchaseId) return;
  const std::string animal = specialBossData->animalId;
  if (IsNotification)
    Report("bossBoughtAfterRun", animal);
  else
    Report("bossBought", animal);
  SpecialBossManager::Instance()->uIController().HideUIByIap();
}
void SpecialBossAnimalSaleUI::OnBackClick() {
  SpecialBossManager::Instance()->uIController().HideSpecialBossAnimalSaleUI();
}
void SpecialBossAnimalSaleUI::DestroyUI() {
  if (std::exchange(IsNotification, false)) UIPopupManager::Instance()->ContinuePopupExecute();
  World::Destroy(object());
}

}  // namespace game
