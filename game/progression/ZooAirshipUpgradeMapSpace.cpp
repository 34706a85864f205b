/*
 * Paints a map on which several worlds can be open side by side, each with its own chain of stops
 * and its own level. OnCreate joins the stops world by world, and RefreshMap repaints each chain,
 * then the panel for the world in view. That panel follows currentNearest, so scrolling renews it
 * too: it shows the missions of an open world or the requirement of a closed one.
 */
#include "game/progression/ZooAirshipUpgradeMapSpace.h"

#include "engine/core/Localisation.h"
#include "game/core/KaltoLocalization.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/progression/SpaceMissionProgressUI.h"
#include "game/progression/UnlockMapManager.h"
#include "game/progression/UpgradeMapUIPlayButton.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(ZooAirshipUpgradeMapSpace, spaceMissionProgressUI, missionProgressRoot, zoneLockedRoot,
       zoneLockedText)

static ZooAirshipUpgradeControllerBase* SpaceProgress() {
  return ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
}
static bool IsOpen(Area area) {
  return WorldManager::Instance()->IsAreaUnlockPrerequisiteComplete(area);
}

void ZooAirshipUpgradeMapSpace::OnCreate() {
  ZooAirshipUpgradeMapBase::OnCreate();
  const auto* progress = SpaceProgress();
  if (!progress) return;
  // Without a controller there is no order of areas to go by, so neither paths nor lock buttons
  // are made.
  for (const Area area : progress->areaUnlockOrder) BuildAreaPaths(area);
  UnlockMapManager::Instance()->InitializeUnlockMapButtonOnPlayPos(playButtons,
                                                                   scrollRect->content.get());
}

std::vector<MapNode*> ZooAirshipUpgradeMapSpace::GetAreaNodes(Area area) const {
  std::vector<MapNode*> chain;
  for (const auto& stop : mapNodes)
    if (stop && stop->area == area) chain.push_back(stop.get());
  return chain;
}
// Pairs stops within one area only, so no path joins two worlds. A chain of a single stop gets
// none.
void ZooAirshipUpgradeMapSpace::BuildAreaPaths(Area area) {
  const std::vector<MapNode*> chain = GetAreaNodes(area);
  for (size_t i = 1; i < chain.size(); ++i) BuildPath(chain[i - 1], chain[i]);
}

void ZooAirshipUpgradeMapSpace::RefreshMap() {
  const auto* progress = SpaceProgress();
  if (!progress) return;
  for (const Area area : progress->areaUnlockOrder) RefreshAreaNodes(area);
  for (const auto& button : playButtons) button->object()->SetActive(IsOpen(button->areaToPlay));
  RefreshIslands(IsOpen);
  const auto locks = UnlockMapManager::Instance();
  locks->RefreshUnlockMapButtonOnPlayPos();
  // Forgetting the last area makes updateSpaceUI write the locked text again, even if the same
  // world is still in view.
  lastArea = Area::None;
  updateSpaceUI();
  // Noted before the buttons are updated, so that GoToPage returns to the page that was in view
  // until then.
  const int page = currentNearest;
  locks->UpdateUnlockMapButtonOnPlayPos(transform());
  GoToPage(page);  // the map may have been led to a world before it is first seen
}

void ZooAirshipUpgradeMapSpace::RefreshAreaNodes(Area area) {
  auto* progress = SpaceProgress();
  const bool isOpen = IsOpen(area);
  const int reached = progress->GetAreaUpgradeLevel(area);
  const WorldMeta* selected = WorldManager::Instance()->GetSelectedWorld(ZooAirshipType::SPACE);
  const bool isShipHere = isOpen && selected && selected->area == area;
  int level = 0;
  for (MapNode* stop : GetAreaNodes(area)) {
    // With 2 reached in an open world, stops 0 to 2 are active. Stop 3 is shown as next only in
    // the selected world, where the ship is; in other open worlds it is inactive. In a closed
    // world all stops are.
    if (isOpen && level <= reached)
      stop->SetActive();
    else if (isShipHere && level == reached + 1)
      stop->SetNext();
    else
      stop->SetInactive();
    if (isShipHere && level == reached)
      mapShip->SetAnchoredPosition(stop->transform()->AsRect()->anchoredPosition());
    const ShipLevelUpgrade* upgrade = progress->GetUpgradeAtAreaLevel(area, level);
    if (upgrade && !upgrade->includedAnimals.empty())
      if (const AnimalMeta* kind =
              AnimalManager::Instance()->GetAnimalMeta(upgrade->includedAnimals.back()))
        stop->ShowAnimal(kind->stickerSprite.Get());
    ++level;
  }
}

void ZooAirshipUpgradeMapSpace::updateSpaceUI() {
  const auto* progress = SpaceProgress();
  if (!progress) return;
  const Area area = progress->ConvertIndexToArea(currentNearest);
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  if (!world) return;
  if (areaName) areaName->text = world->areaNameLocalized();
  const bool isOpen = IsOpen(area);
  missionProgressRoot->SetActive(isOpen);
  zoneLockedRoot->SetActive(!isOpen);
  if (isOpen) return spaceMissionProgressUI->updateUI(area);
  if (KaltoLocalization::IsChinaChannel())
    return UnlockMapManager::Instance()->HideZoneLockedText(zoneLockedText.get());
  // Scrolling calls this often, so the term is looked up only for another area. The open branch
  // leaves lastArea alone, which is right because it leaves the text alone too: going from a
  // closed world to an open one and back finds the words still fitting.
  if (area != lastArea)
    zoneLockedText->text = Localisation::Term("area" + ToString(area) + "UnlockReq");
  lastArea = area;
}

void ZooAirshipUpgradeMapSpace::ScrollChanged() {
  ZooAirshipUpgradeMapBase::ScrollChanged();
  updateSpaceUI();
}
// Here the index of an area is its page, without the shift by one that the regular map needs.
void ZooAirshipUpgradeMapSpace::ScrollToArea(Area area) {
  const auto* progress = SpaceProgress();
  const int index = progress ? progress->ConvertAreaToIndex(area) : -1;
  if (index >= 0) GoToPage(index);
}

}  // namespace game
