#include "game/airships/ZooAirshipSpace_EnergyGenerator.h"

#include "engine/core/Localisation.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(ZooAirshipSpace_EnergyGenerator, energyText, energyAnim)

void ZooAirshipSpace_EnergyGenerator::ShowEnergyValue() {
  if (npsManager::IsActive()) return;
  AudioGlobal::UIEnergyMultiplier();
  const auto energy = EnergyManager::Instance();
  if (energyText)
    energyText->text = energy->Energy().Value() < energy->energyMaximum
                           ? "+" + std::to_string(energy->energyForOpenZoo)
                           : Localisation::Term("MaxEnergy");
  if (energyAnim) energyAnim->SetTrigger("addMoney");
}

}  // namespace game
