#include "game/zoo/DecorationItemUI.h"

#include "engine/core/Localisation.h"
#include "game/airships/DecorationWholeData.h"
#include "game/zoo/InfoViewDecoration.h"

namespace game {

FIELDS(DecorationItemUI)

void DecorationItemUI::UpdateSelectState() {
  const DecorationData* mine = decorationData;
  if (!mine) return;
  ShowPrice(!mine->IsUnlock());
  ShowState(mine->IsUnlock() ? Localisation::Term(mine->GetNameKey()) : "");
  if (const auto view = GetInParents<InfoViewDecoration>()) view->UpdateSelectState(this);
  SetSelectState(true);
}

}  // namespace game
