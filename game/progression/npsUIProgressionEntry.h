#pragma once
#include <string>
#include <vector>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/progression/npsNode.h"
#include "game/progression/npsProgressionNodeDecorationSpot.h"
#include "game/progression/npsZigZag.h"
#include "game/screens/DynamicRecyclingListViewItem.h"

namespace game {

class npsUIProgression;

// A node's page on the progression screen. All parts may be missing.
class npsUIProgressionEntry : public DynamicRecyclingListViewItem {
  COMPONENT(npsUIProgressionEntry, DynamicRecyclingListViewItem)
 public:
  void Initialise(npsUIProgression* screen) { uiProgression = screen; }
  void OnPageLoaded(const DynamicRecyclingListView::VirtualPage& page, int index) override;
  void RefreshPage(bool onUpgrade);  // onUpgrade: the ship has just come here
  void RefreshLink();                // to the page below
  void RefreshView(bool isLast);

  npsNode* Node() const { return node; }
  bool IsActiveNode() const;

  Ref<SceneObject> selectedNodeShip;

 private:
  void ShowTexts();
  void ShowStickers();
  void ShowArt();
  std::string NodeName() const;
  std::string NodeState() const;

  std::vector<Ref<Text>> txtNodeName, txtNodeArea;
  Ref<Text> txtNodeDesc, txtNodeLevel, txtNodeUnlocked;
  Ref<Text> txtCost, txtRequirmentMissions, txtRequirmentEnclosures;  // of the next node
  Ref<SceneObject> animalUnlockRoot, skinUnlockRoot;
  std::vector<Ref<SceneObject>> selectedNodeBacking;          // where the ship is
  Ref<SceneObject> viewUnlocked, viewLocked, viewLastLocked;  // the last: of the next node
  int viewUnlockedHeight = 0, viewLockedHeight = 0, viewActiveHeight = 0;
  Ref<Image> nodeFeatureArt, worldIconImage;
  Ref<Image> lockedNodeImage, lockedNodeImage2;  // the second for skins
  Ref<npsZigZag> backingZigZag;
  std::vector<Ref<Image>> animalStickers, animalStickerSilhouettes;  // one for each kind
  Ref<SceneObject> bottomConnection, topConnection;
  std::vector<Ref<npsProgressionNodeDecorationSpot>> decorationSpots;

  npsNode* node = nullptr;
  Ref<npsUIProgression> uiProgression;
};

}  // namespace game
