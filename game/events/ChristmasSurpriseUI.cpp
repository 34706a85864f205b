#include "game/events/ChristmasSurpriseUI.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/customisation/BadgeManager.h"
#include "game/events/ChristmasOptionPanel.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_GiftCtr.h"

namespace game {

FIELDS(ChristmasSurpriseUI, optionPanel, content, order, onlyOffered)

void ChristmasSurpriseUI::RefreshView() {
  const auto* gifts = SpecialEventManager::Instance()->GetGiftCtr();
  if (!gifts) return;
  for (const auto& panel : christmasOptionPanels)
    if (panel) World::Destroy(panel->object());
  christmasOptionPanels.clear();
  for (const auto& gift : gifts->gifts()) {
    if (onlyOffered && !gifts->IsContainPurchaseType(gift->purchaseType)) continue;
    if (gift->purchaseType == SpecialEventGiftPurchaseType::ExchangeCoin &&
        !BadgeManager::Instance()->IsEnable())
      continue;  // nobody has badges to pay with
    auto* panel =
        World::Instantiate(optionPanel.get(), content->object())->Get<ChristmasOptionPanel>().get();
    panel->RefreshView(gift.get());
    christmasOptionPanels.emplace_back(panel);
  }
  SortPanel();
}

void ChristmasSurpriseUI::SortPanel() {
  const auto isOfEvent = [](const Ref<ChristmasOptionPanel>& panel) {
    return panel->gift()->limitType == SpecialEventGiftLimitType::DuringActivity ||
           panel->gift()->limitType == SpecialEventGiftLimitType::OnlyOne;
  };
  if (order == GiftOrder::SoldOutLast) {
    const auto& panels = christmasOptionPanels;
    if (std::any_of(panels.begin(), panels.end(), [&](const auto& panel) {
          return isOfEvent(panel) && panel->gift()->IsCanPurchase();
        }))
      return;
    for (const auto& panel : panels)
      if (isOfEvent(panel)) panel->transform()->SetAsLastSibling();
    return;
  }
  for (const auto& panel : christmasOptionPanels) {
    if (panel->gift()->IsNew()) return panel->transform()->SetAsFirstSibling();
    if (!panel->gift()->IsCanPurchase()) panel->transform()->SetAsLastSibling();
  }
}

}  // namespace game
