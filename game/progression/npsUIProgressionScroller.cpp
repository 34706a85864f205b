#include "game/progression/npsUIProgressionScroller.h"

#include "game/progression/npsUIProgression.h"

namespace game {

FIELDS(npsUIProgressionScroller, uiProgression)

void npsUIProgressionScroller::OnBeginDrag(PointerEvent&) {
  uiProgression->SetUpgradeRequirementDrawState(false);
}
void npsUIProgressionScroller::OnEndDrag(PointerEvent&) { uiProgression->EndDrag(); }

}  // namespace game
