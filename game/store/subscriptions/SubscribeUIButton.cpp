#include "game/store/subscriptions/SubscribeUIButton.h"

#include "engine/core/Localisation.h"
#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(SubscribeUIButton)
HANDLERS(SubscribeUIButton, ShowSubscribeUI)

void SubscribeUIButton::OnCreate() {
  Localisation::OnChanged(this, [this] { Refresh(); });
  Refresh();
}
void SubscribeUIButton::Refresh() {
  object()->SetActive(SubscribeFunctionSwitch::IsOpenSubscribeNewUI());
}
void SubscribeUIButton::ShowSubscribeUI() {
  SubscribeManager::Instance()->SetSubscribeViewVisiable(true, 0);
  Report("subscriptionsOpened");
}

}  // namespace game
