#include "game/store/subscriptions/SubscribeView.h"

#include "engine/scene/World.h"
#include "game/core/KaltoEventManager.h"
#include "game/store/SubscribeManager.h"
#include "game/store/subscriptions/SubscribeItemView.h"

namespace game {

FIELDS(SubscribeView, _trans, _scrollRect, _subscribeItem)

void SubscribeView::OnCreate() {
  KaltoEventManager::Instance()->Register(KaltoEventKey::PAY_SUBSCRIBE_CHANGE, this,
                                          &SubscribeView::RefreshView);
}
void SubscribeView::OnDestroy() {
  KaltoEventManager::Instance()->UnRegister(KaltoEventKey::PAY_SUBSCRIBE_CHANGE, this,
                                            &SubscribeView::RefreshView);
}

void SubscribeView::RefreshView() {
  for (const SubscribeModel& model : SubscribeManager::Instance()->subcribeList()) {
    if (model.isNeedNewUi) continue;
    Ref<SubscribeItemView>& view = _viewDict[model.subscribeId];
    if (!view) view = World::Instantiate(_subscribeItem.get(), _trans.get());
    view->object()->SetActive(true);
    view->InitView(model);
  }
  _scrollRect->SetEnabled(_viewDict.size() > 1);
}

}  // namespace game
