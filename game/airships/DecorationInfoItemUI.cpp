#include "game/airships/DecorationInfoItemUI.h"

#include "engine/core/Localisation.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/airships/DecorationWholeData.h"

namespace game {

FIELDS(DecorationInfoItemUI)

void DecorationInfoItemUI::UpdateSelectState() {
  const DecorationData* mine = decorationData;
  if (!mine) return;
  const bool isNamed =
      mine->IsUnlock() || mine->decorationConfigId == DecorationShipInfoUI::kOnlyIapDecoration;
  ShowPrice(!mine->IsUnlock() && mine->cost != 0);
  ShowState(isNamed                  ? Localisation::Term(mine->GetNameKey())
            : mine->isOnlyMissionGet ? Localisation::Term("getHabitatForFree")
                                     : "");
  if (const auto panel = GetInParents<DecorationShipInfoUI>()) panel->UpdateSelectState(this);
  SetSelectState(true);
}

}  // namespace game
