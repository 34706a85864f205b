#pragma once
#include <string>

#include "engine/core/Callbacks.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"
#include "game/core/save/CloudCurrency.h"

namespace game {

// The energy that runs from the space airship cost. What a run uses is taken when it ends.
class EnergyManager : public Singleton<EnergyManager> {
  COMPONENT(EnergyManager, Singleton<EnergyManager>)
 public:
  CloudCurrencyInt& Energy() { return _energy; }
  bool HasEnergy() { return Energy().Value() > 0; }
  void EarnEnergy(int energyEarnt, bool energyCapped);  // capped: not above energyMaximum
  void ClearEnergy();
  // Energy of the packs that are sold; 0 for any other id.
  static int GetEnergyValue(const std::string& energyId);
  static int GetSmallValue() { return 250; }
  static int GetMedValue() { return 500; }
  static int GetLargeValue() { return 1200; }

  // ---- the game manager tells what happens
  void OnGameTransition();
  void OnZooTransition();
  void OnGameEnd();

  void UpdateState();  // after somebody changed the energy
  void UpdatePlayButtonState();
  void CalculateEnergyDrainRate();

  Callbacks OnEnergyChanged;
  int energyForOpenZoo = 0;   // what opening the zoo brings
  int energyMaximum = 0;      // a full bar
  float energyDrainRate = 0;  // a second of riding, before animals and lassos save some

 protected:
  void OnUpdate() override;

 private:
  bool IsDraining() const;

  Ref<SceneObject> playButton, noEnergyButton;  // the zoo shows one of them
  float energyUsed = 0;                         // in this run
  float energyModifiedDrainRate = 1;
  CloudCurrencyInt _energy{"energy"};
};

}  // namespace game
