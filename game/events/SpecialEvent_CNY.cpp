#include "game/events/SpecialEvent_CNY.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEvent_CNY)

void SpecialEvent_CNY::SpawnCracker() { NotBuilt("SpecialEvent_CNY::SpawnCracker"); }

bool SpecialEvent_CNY::HasDialogShow() const {
  engine::NotBuilt("SpecialEvent_CNY::HasDialogShow");
  return {};
}

}  // namespace game
