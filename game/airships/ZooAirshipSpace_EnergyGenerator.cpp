#include "game/airships/ZooAirshipSpace_EnergyGenerator.h"

#include "game/airships/ZooAirshipManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(ZooAirshipSpace_EnergyGenerator, energyText, energyAnim)

void ZooAirshipSpace_EnergyGenerator::ShowEnergyValue() {
  if (npsManager::IsActive()) return;
  AudioGlobal::UIEnergyMultiplier();
  if (energyText) energyText->text = ZooAirshipManager::EnergyOfCruise(1);
  if (energyAnim) energyAnim->SetTrigger("addMoney");
}

}  // namespace game
