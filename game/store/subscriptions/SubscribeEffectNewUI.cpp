#include "game/store/subscriptions/SubscribeEffectNewUI.h"

#include "engine/scene/SceneObject.h"
#include "game/core/KaltoEventManager.h"
#include "game/store/subscriptions/SubscribeEffectNewItemUI.h"

namespace game {

FIELDS(SubscribeEffectNewUI, subscribeNewItemViews)

void SubscribeEffectNewUI::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::REFRESH_SUBSCRIBE_EFFECT, this,
                                          &SubscribeEffectNewUI::RefreshSubscribeEffect);
  RefreshSubscribeEffect();
}
void SubscribeEffectNewUI::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::REFRESH_SUBSCRIBE_EFFECT, this,
                                            &SubscribeEffectNewUI::RefreshSubscribeEffect);
}

void SubscribeEffectNewUI::RefreshSubscribeEffect() {
  bool shown = false;
  for (const auto& line : subscribeNewItemViews) shown = line->RefreshSubscribeEffect() || shown;
  object()->SetActive(shown);
  if (shown) transform()->parent()->object()->SetActive(true);
  transform()->SetSiblingIndex(1);
}

}  // namespace game
