#include "game/events/CNYGiftExchangeView.h"

#include "engine/scene/World.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/events/CNYGiftExchangeItemView.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(CNYGiftExchangeView, _acerCoutTxt, acerIcon, _contentTrans, item)

void CNYGiftExchangeView::OnCreate() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  acerIcon->SetSprite(event->tokensCollectedIcon.Get());
  event->OnTokenValueChanged.Add(this, [this] { RefreshView(); });
  for (const CNYGiftExchangeModel& row : CNYGiftExchangeModel::Load())
    World::Instantiate(item.get(), _contentTrans->object())
        ->Get<CNYGiftExchangeItemView>()
        ->UpdateView(row);
}
void CNYGiftExchangeView::OnEnable() { RefreshView(); }

void CNYGiftExchangeView::RefreshView() {
  const auto& event = SpecialEventManager::Instance()->activeEvent;
  if (!event) return;
  _acerCoutTxt->SetText(std::to_string(event->TokenCount()));
  for (auto* one : _contentTrans->object()->GetAllInChildren<CNYGiftExchangeItemView>(true))
    one->RefreshView();
}

}  // namespace game
