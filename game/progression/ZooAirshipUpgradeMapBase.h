#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollRect.h"
#include "engine/ui/Text.h"
#include "game/airships/ZooAirshipType.h"
#include "game/course/EffectsEvent.h"
#include "game/progression/MapNode.h"
#include "game/run/Area.h"

namespace game {

class MapIsland;
class ScrollRectSnap;
class UIZoo;
class UpgradeMapUIPlayButton;

// The map of one airship: islands above each other, and a path of stops that leads through them.
// Time stands still while it is open.
class ZooAirshipUpgradeMapBase : public Component {
  COMPONENT(ZooAirshipUpgradeMapBase, Component)
 public:
  void Initialise(UIZoo* zooScreen);
  virtual void RefreshMap() {}
  virtual void ScrollChanged();
  virtual void ScrollToArea(Area) {}
  void UIResponse_Back();
  void UIResponse_UpgradeAirship();
  Routine UIResponse_SelectArea(Area area);  // begins a run there, once in each opening
  Routine FadeMapDown();
  Routine FadeMapUp();

  ZooAirshipType airshipOwnerType = ZooAirshipType::REGULAR;
  bool unlockMapBtnClick = true;  // locks on the map may be tapped

  // ---- how the ship grows on its new stop
  Ref<EffectsEvent> enclosureAnticipationEffect, enclosureSpawnEffect;
  // Seconds: the view goes back, the enclosure is built, its news show, all is looked at.
  float cameraPullOutDuration = 0, popDelay = 0, textAppearDelay = 0, cameraHoldDuration = 0;
  Ref<SceneObject> upgradeBar;  // of the zoo's screen

  // ---- how stops are painted: names of the palette
  std::string nodeColorActive, nodeColorNext, nodeColorInactive, pathColorActive, pathColorNext;
  TextureRef dottedLineTexture;  // of the way to the next stop

 protected:
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;
  // Draws the way from one stop to the other, below all stops.
  void BuildPath(MapNode* from, MapNode* to);
  // Shows the islands in their colours, or as shapes in the mist.
  void RefreshIslands(const std::function<bool(Area)>& isOpen);
  float PagePosition(int page) const;  // of the scroll view
  void GoToPage(int page);

  int numberOfIslands = 5;
  bool isUsedPurchaseMap = false;  // shown outside the zoo: time goes on
  Ref<Text> areaName;
  Ref<ScrollRect> scrollRect;
  Ref<Transform> pathParent;
  Ref<SceneObject> pathSegment;
  Ref<RectTransform> mapShip;
  std::vector<Ref<MapNode>> mapNodes;  // found on the map, from the first stop to the last
  std::vector<Ref<UpgradeMapUIPlayButton>> playButtons;
  std::vector<Ref<MapIsland>> islands;
  Ref<ScrollRectSnap> srs;
  int currentNearest = 0;  // the island in view
  Ref<CanvasGroup> mapScreenGroup;

 private:
  bool playClickedSinceOpen = false;
};

}  // namespace game
