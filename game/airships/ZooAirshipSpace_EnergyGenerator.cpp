#include "game/airships/ZooAirshipSpace_EnergyGenerator.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipSpace_EnergyGenerator)

void ZooAirshipSpace_EnergyGenerator::ShowEnergyValue() {
  engine::NotBuilt("ZooAirshipSpace_EnergyGenerator::ShowEnergyValue");
}

}  // namespace game
