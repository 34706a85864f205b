#include "game/airships/DecorationItemBaseUI.h"

#include "game/airships/DecorationWholeData.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"

namespace game {

FIELDS(DecorationItemBaseUI, decorationIcon, selected, normal, tokenIcon, stateDec, cost, costPanel)
HANDLERS(DecorationItemBaseUI, OnSelectClick)

void DecorationItemBaseUI::RefreshView(DecorationWholeData* group, int level,
                                       DecorationData* decoration, DecorationSelectType seen) {
  decorationWholeData = group;
  decorationData = decoration;
  decorationSelectType = seen;
  decorationIcon->sprite = decoration->GetIconSprite(level, seen);
  cost->SetText(std::to_string(decoration->cost));
  if (const auto& event = SpecialEventManager::Instance()->activeEvent; event && tokenIcon)
    tokenIcon->sprite = event->tokensCollectedIcon.Get();
  SetSelectState(false);
}
void DecorationItemBaseUI::SetSelectState(bool isSelected) {
  selected->object()->SetActive(isSelected);
  normal->object()->SetActive(!isSelected);
}
void DecorationItemBaseUI::ShowPrice(bool shown) { costPanel->SetActive(shown); }
void DecorationItemBaseUI::ShowState(const std::string& text) {
  stateDec->object()->SetActive(!text.empty());
  stateDec->SetText(text);
}

}  // namespace game
