#include "game/customisation/HatModelRefresh.h"

#include "game/customisation/PlayerCustomizer.h"

namespace game {

FIELDS(HatModelRefresh)
HANDLERS(HatModelRefresh, RefreshHat)

void HatModelRefresh::RefreshHat(int hatIndex) {
  if (hatIndex < 0) return OnDisable();
  const auto rider = PlayerCustomizer::Instance();
  if (!shown_) rider->StepOnStage(transform()->position());
  shown_ = true;
  rider->TryOn(hatIndex, false);
}

void HatModelRefresh::OnDisable() {
  const auto rider = PlayerCustomizer::Instance();
  if (!shown_ || !rider) return;
  shown_ = false;
  rider->StepDown();
  rider->TryOn(rider->hatIndex(), true);
}

}  // namespace game
