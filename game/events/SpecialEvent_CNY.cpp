#include "game/events/SpecialEvent_CNY.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEvent_CNY)

void SpecialEvent_CNY::SpawnCracker() { NotBuilt("SpecialEvent_CNY::SpawnCracker"); }
void SpecialEvent_CNY::ClearAllCraker() { NotBuilt("SpecialEvent_CNY::ClearAllCraker"); }
void SpecialEvent_CNY::initNian(bool, AnimalNian*) { NotBuilt("SpecialEvent_CNY::initNian"); }
void SpecialEvent_CNY::SpawnToken(int, Vec3) { NotBuilt("SpecialEvent_CNY::SpawnToken"); }

bool SpecialEvent_CNY::HasDialogShow() const {
  engine::NotBuilt("SpecialEvent_CNY::HasDialogShow");
  return {};
}

}  // namespace game
