#include "game/store/subscriptions/SubscribeEffectUI.h"

#include "game/core/KaltoEventManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeEffectText.h"

namespace game {

FIELDS(SubscribeEffectUI, showRoot, effectList, effectDescText, isNeedUpdateByPerFrame)

void SubscribeEffectUI::OnCreate() {
  if (isNeedUpdateByPerFrame) return;
  KaltoEventManager::Instance()->Register(KaltoEventKey::SUBSCRIBE_REFRESH_TICKET_COST_UI, this,
                                          &SubscribeEffectUI::RefreshTicketRadioEffectUi);
  RefreshTicketRadioEffectUi();
}
void SubscribeEffectUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::SUBSCRIBE_REFRESH_TICKET_COST_UI, this,
                                            &SubscribeEffectUI::RefreshTicketRadioEffectUi);
}
void SubscribeEffectUI::OnEnable() { OnUpdate(); }
void SubscribeEffectUI::OnUpdate() {
  if (isNeedUpdateByPerFrame) RefreshSubscribeEffect();
}

void SubscribeEffectUI::RefreshSubscribeEffect() {
  const auto subscriptions = SubscribeManager::Instance();
  std::string text;
  bool shown = false;
  for (size_t i = 0; i < effectList.size(); ++i) {
    if (!subscriptions->IsSupportAddValueByType(effectList[i])) continue;
    shown = true;
    text += SubscribedEffect(effectList[i], NoPrize);
    if (i + 1 < effectList.size()) text += "\n";
  }
  showRoot->SetActive(shown);
  if (shown && effectDescText) effectDescText->SetText(text);
}

void SubscribeEffectUI::RefreshTicketRadioEffectUi() {
  const bool multiplies =
      SubscribeManager::Instance()->IsSupportAddValueByType(SubscribePlusType::TicketCostRadio) ||
      EconomyManager::Instance()->IsPurchasedCashCow();
  // Elsewhere the sums hold it already.
  showRoot->SetActive(multiplies && !SubscribeFunctionSwitch::IsIgnoreRadio());
}

}  // namespace game
