#include "game/offers/EpicCatAndDogDetailsUI.h"

#include "game/core/KaltoEventManager.h"
#include "game/offers/EpicSelectItemUI.h"

namespace game {

FIELDS(EpicCatAndDogDetailsUI, epicSelectItemUIs)

void EpicCatAndDogDetailsUI::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::IAP_PAY_CHANGE, this,
                                          &EpicCatAndDogDetailsUI::Hide);
}
void EpicCatAndDogDetailsUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::IAP_PAY_CHANGE, this,
                                            &EpicCatAndDogDetailsUI::Hide);
}
void EpicCatAndDogDetailsUI::OnEnable() {
  for (const auto& item : epicSelectItemUIs) item->Refresh();
}

}  // namespace game
