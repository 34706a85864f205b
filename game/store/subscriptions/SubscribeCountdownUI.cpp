#include "game/store/subscriptions/SubscribeCountdownUI.h"

#include <utility>

#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/store/SubscribeManager.h"

namespace game {

FIELDS(SubscribeCountdownUI, rootObject, _subscribeCountdownText, isNeedUpdateByPerFrame)

void SubscribeCountdownUI::OnUpdate() {
  if (!isNeedUpdateByPerFrame) return;
  const int now = EventTimer::GetCurrTime();
  if (std::exchange(shownAt_, now) != now) UpdateView(nullptr);
}
void SubscribeCountdownUI::UpdateView(const SubscribeModel* model) {
  const auto subscriptions = SubscribeManager::Instance();
  const bool runs = subscriptions->HasActiveSubscribe(model);
  rootObject->SetActive(runs);
  if (runs)
    _subscribeCountdownText->SetText(FormatTerm(
        "subscribeTimeTips", {subscriptions->GetLeftTime(model ? model->subscribeId : "")}));
}

}  // namespace game
