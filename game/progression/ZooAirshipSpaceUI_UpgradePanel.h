#pragma once
#include <vector>

#include "game/Game.h"
#include "game/progression/ZooAirshipSpaceUI_UpgradeBarBase.h"

namespace game {

class AnimalMeta;
class WorldMeta;
class ZooAirshipSpaceUI_UpgradeBarEnclosures;
class ZooAirshipSpaceUI_UpgradeBarShip;
class ZooAirshipUpgradeControllerSpace;

// Offers the upgrades that a set of missions has earned in the selected space world.
class ZooAirshipSpaceUI_UpgradePanel : public Component {
  COMPONENT(ZooAirshipSpaceUI_UpgradePanel, Component)
 public:
  // Ends when one is chosen, when the player closes the panel, and at once when there is nothing.
  Routine WaitForDecision(ZooAirshipUpgradeControllerSpace* controller);
  void SelectUpgrade(ZooAirshipSpaceUI_UpgradeBarBase* bar) { selectedUpgradeBar = bar; }
  ZooAirshipSpaceUI_UpgradeBarBase* GetSelectedUpgradeBar() const {
    return selectedUpgradeBar.get();
  }
  void CleanupUpgradeBars();  // also: the player chooses none
  const std::vector<Ref<ZooAirshipSpaceUI_UpgradeBarBase>>& Offers() const {
    return availableUpgradeBars;
  }

  void SetupUpgradeBars_EnclosureUpgrade(ZooAirshipUpgradeControllerSpace* controller);
  void SetupUpgradeBars_ShipUpgrade(ZooAirshipUpgradeControllerSpace* controller);
  std::vector<AnimalMeta*> GetUpgradableAnimals(ZooAirshipUpgradeControllerSpace* controller) const;
  static AnimalMeta* GetSelectedAnimal(const std::vector<AnimalMeta*>& kinds);
  static float GetAnimalWeight(const AnimalMeta* kind);  // small enclosures come sooner
  static WorldMeta* GetUpgradableWorld(ZooAirshipUpgradeControllerSpace* controller);

 private:
  void Show();
  void Hide();
  SceneObject* AddBar(const SceneObject* prefab);

  Ref<SceneObject> upgradeBarParent;
  Ref<ZooAirshipSpaceUI_UpgradeBarEnclosures> upgradeBarEnclosurePrefab;
  Ref<ZooAirshipSpaceUI_UpgradeBarShip> upgradeBarShipPrefab;
  Ref<SceneObject> chooseHint;  // only where there is a choice
  int maxBarCount = 3;
  Ref<ZooAirshipSpaceUI_UpgradeBarBase> selectedUpgradeBar;
  std::vector<Ref<ZooAirshipSpaceUI_UpgradeBarBase>> availableUpgradeBars;
};

}  // namespace game
