#include "game/progression/ZooAirshipSpaceUI_UpgradePanel.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/progression/ZooAirshipSpaceUI_UpgradeBarEnclosures.h"
#include "game/progression/ZooAirshipSpaceUI_UpgradeBarShip.h"
#include "game/progression/ZooAirshipUpgradeControllerSpace.h"
#include "game/run/GM.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/screens/Hud.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_UpgradePanel, upgradeBarParent, upgradeBarEnclosurePrefab,
       upgradeBarShipPrefab, chooseHint, maxBarCount)
HANDLERS(ZooAirshipSpaceUI_UpgradePanel, CleanupUpgradeBars)

// What was paid for may lead to the other airship, where nothing could grow, or to the map, and
// from there to a ride. The choice then waits for the next return.
static bool HasLeft(const ZooAirshipUpgradeControllerSpace& controller) {
  const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  return GM::Instance()->gameState != GameState::Zoo ||
         (airship && (airship->airshipType != controller.airshipOwnerType ||
                      airship->currentState == ZooAirshipState::MAPSCREEN));
}

Routine ZooAirshipSpaceUI_UpgradePanel::WaitForDecision(
    ZooAirshipUpgradeControllerSpace* controller) {
  selectedUpgradeBar = {};
  const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld(ZooAirshipType::SPACE);
  if (!controller || !world) co_return;
  CleanupUpgradeBars();
  if (controller->GetAreaUpgradesTillShipUpgrade(world->area) == 0)
    SetupUpgradeBars_ShipUpgrade(controller);
  if (availableUpgradeBars.empty()) SetupUpgradeBars_EnclosureUpgrade(controller);
  Show();
  while (!selectedUpgradeBar && !availableUpgradeBars.empty() && !HasLeft(*controller))
    co_await NextFrame();
  Hide();
}

void ZooAirshipSpaceUI_UpgradePanel::Show() {
  Hud::HideZoo(true);
  if (chooseHint) chooseHint->SetActive(availableUpgradeBars.size() > 1);
  object()->SetActive(true);
}
// The chosen bar is still read after this; its object goes at the end of the frame.
void ZooAirshipSpaceUI_UpgradePanel::Hide() { object()->SetActive(false); }
void ZooAirshipSpaceUI_UpgradePanel::CleanupUpgradeBars() {
  for (const auto& bar : availableUpgradeBars)
    if (bar) World::Destroy(bar->object());
  availableUpgradeBars.clear();
}

SceneObject* ZooAirshipSpaceUI_UpgradePanel::AddBar(const SceneObject* prefab) {
  SceneObject* made = World::Instantiate(prefab, upgradeBarParent.get());
  availableUpgradeBars.push_back(made->Get<ZooAirshipSpaceUI_UpgradeBarBase>().get());
  return made;
}

// ---- enclosures

void ZooAirshipSpaceUI_UpgradePanel::SetupUpgradeBars_EnclosureUpgrade(
    ZooAirshipUpgradeControllerSpace* controller) {
  if (!controller || !upgradeBarEnclosurePrefab || !upgradeBarParent) return;
  while (static_cast<int>(availableUpgradeBars.size()) < maxBarCount) {
    const std::vector<AnimalMeta*> kinds = GetUpgradableAnimals(controller);
    if (kinds.empty()) return;
    AddBar(upgradeBarEnclosurePrefab->object())
        ->Get<ZooAirshipSpaceUI_UpgradeBarEnclosures>()
        ->SetupUpgrades(this, GetSelectedAnimal(kinds));
  }
}

std::vector<AnimalMeta*> ZooAirshipSpaceUI_UpgradePanel::GetUpgradableAnimals(
    ZooAirshipUpgradeControllerSpace* controller) const {
  const WorldMeta* world =
      controller ? WorldManager::Instance()->GetSelectedWorld(controller->airshipOwnerType)
                 : nullptr;
  const WorldAnimalMeta* animals = world ? world->worldAnimalMeta() : nullptr;
  if (!animals) return {};
  const auto isOffered = [&](const AnimalMeta* kind) {
    return std::any_of(availableUpgradeBars.begin(), availableUpgradeBars.end(), [&](auto& bar) {
      const auto* offer = dynamic_cast<ZooAirshipSpaceUI_UpgradeBarEnclosures*>(bar.get());
      return offer && offer->AnimalToUpgrade() == kind;
    });
  };
  const auto zoo = ZooManager::Instance();
  std::vector<AnimalMeta*> kinds;
  for (const auto& kind : animals->animalsMeta)
    if (kind && controller->IsAnimalUnlocked(kind->genusName) &&
        zoo->GetGenusAnimalCount(kind->genusName, false, true) > 0 &&
        !zoo->IsGenusMaxLevel(kind.get()) && !isOffered(kind.get()))
      kinds.push_back(kind.get());
  return kinds;
}

float ZooAirshipSpaceUI_UpgradePanel::GetAnimalWeight(const AnimalMeta* kind) {
  return std::pow(
      0.4f, static_cast<float>(ZooManager::Instance()->GetGenusUpgradeLevel(kind->genusName)));
}
AnimalMeta* ZooAirshipSpaceUI_UpgradePanel::GetSelectedAnimal(
    const std::vector<AnimalMeta*>& kinds) {
  float all = 0;
  for (const AnimalMeta* kind : kinds) all += GetAnimalWeight(kind);
  float drawn = Random::Range(0.0f, all);
  for (AnimalMeta* kind : kinds) {
    const float weight = GetAnimalWeight(kind);
    if (weight > drawn) return kind;
    drawn -= weight;
  }
  Log::Error("GetSelectedAnimal failed to select an animal!");
  return kinds.front();
}

// ---- the ship

WorldMeta* ZooAirshipSpaceUI_UpgradePanel::GetUpgradableWorld(
    ZooAirshipUpgradeControllerSpace* controller) {
  WorldMeta* world = WorldManager::Instance()->GetSelectedWorld(controller->airshipOwnerType);
  return world && controller->GetAreaUpgradeLevel(world->area) <
                      controller->GetAreaMaxUpgradeLevel(world->area)
             ? world
             : nullptr;
}
void ZooAirshipSpaceUI_UpgradePanel::SetupUpgradeBars_ShipUpgrade(
    ZooAirshipUpgradeControllerSpace* controller) {
  if (!controller || !upgradeBarShipPrefab || !upgradeBarParent) return;
  if (const WorldMeta* world = GetUpgradableWorld(controller))
    AddBar(upgradeBarShipPrefab->object())
        ->Get<ZooAirshipSpaceUI_UpgradeBarShip>()
        ->SetupUpgrades(this, world->area);
}

}  // namespace game
