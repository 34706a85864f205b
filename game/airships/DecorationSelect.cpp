#include "game/airships/DecorationSelect.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/World.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/DecorationManager.h"
#include "game/airships/DecorationShipInfoUI.h"
#include "game/airships/DecorationWholeData.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(DecorationSelect, target, decorationWholeDataID, decorationID, isNotDestory,
       decorationSelectType, focusOffset, focusOffsetZ)

void DecorationSelect::Selected() {
  const auto decorations = DecorationManager::Instance();
  DecorationWholeData* group = decorations->GetDecorationWholeData(decorationWholeDataID);
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!group || group->IsOnlyDefaultDecoration() || !airship) return;
  airship->DeselectAll();
  CameraTargetZoo::Instance()->FocusOn(target.get(), focusOffset, focusOffsetZ);
  if (DecorationShipInfoUI* panel = decorations->ShipInfoUI()) {
    panel->Show();
    panel->RefreshView(group, decorationSelectType);
  }
}
void DecorationSelect::Rise() {
  if (isNotDestory) return;  // it has stood there before
  const Vec3 low = transform()->localScale() * Vec3(1, 0.1f, 1);
  StartRoutine(Auto::ScaleFrom(transform(), low, 0.45f, Ease::BackOut));
  for (Renderer* part : object()->GetAllInChildren<Renderer>())
    StartRoutine(Helper2D::UpgradeFlash(part));
}
void DecorationSelect::Clear() {
  if (!isNotDestory) World::Destroy(object());
}
bool DecorationSelect::IsEquals(const std::string& groupId, const std::string& itemId,
                                DecorationSelectType seen) const {
  return groupId == decorationWholeDataID && itemId == decorationID && seen == decorationSelectType;
}
bool DecorationSelect::IsCanCirculation() const {
  if (decorationSelectType == DecorationSelectType::noSelect ||
      decorationSelectType == DecorationSelectType::noCirculation)
    return false;
  const auto* group = DecorationManager::Instance()->GetDecorationWholeData(decorationWholeDataID);
  return group && !group->IsOnlyDefaultDecoration();
}

}  // namespace game
