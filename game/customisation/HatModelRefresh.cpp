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
  if (!shown_ || !PlayerCustomizer::InstanceExists()) return;
  const auto rider = PlayerCustomizer::Instance();
  shown_ = false;
  rider->StepDown();
  rider->TryOn(rider->hatIndex(), true);
}

}  // namespace game
