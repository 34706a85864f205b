#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Scrollbar.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

class MapNode;
class UnlockMapPrompt;
class UpgradeMapUIPlayButton;

// Marks on the maps where the space airship's worlds open. In the Chinese editions it also sells
// the way to the next stop to players without the coins or what the stop asks for.
class UnlockMapManager : public KaltoSingleton<UnlockMapManager> {
  COMPONENT(UnlockMapManager, KaltoSingleton<UnlockMapManager>)
 public:
  // ---- map unlocks
  bool CheckShowPrompt();  // true: the player can't pay the next stop, and is offered it
  void OnUnlockMapClick();
  void ShowPrompt();
  void HidePrompt();
  void HideLevelSelect();
  // One was bought: its coins come, and pay for the next stop at once. False: there is none here,
  // or the map is closed.
  bool UpgradeShip();
  bool CheckShipMaxLevel() const;
  bool UnlockButtonActive() const;  // there is something to sell

  // ---- the first airship's map: a lock on each stop that opens a world of the other ship
  void InitializeUnlockMapButton(MapNode* node, bool interactable);
  void RefreshUnlockMapButton(const std::vector<Ref<MapNode>>& nodes);
  void InitializeUnlockMapCountText(Transform* parent);
  void RefreshUnlockMapCountText(Text* cost);  // unlock points in place of the price

  // ---- the space map: a lock over each world that is still closed
  void InitializeUnlockMapButtonOnPlayPos(const std::vector<Ref<UpgradeMapUIPlayButton>>& buttons,
                                          Transform* parent);
  void RefreshUnlockMapButtonOnPlayPos();
  void UpdateUnlockMapButtonOnPlayPos(Transform* map);  // its scroll bar
  void HideZoneLockedText(Text* text) const;

 private:
  struct Lock {
    Area area;
    Ref<SceneObject> button;
  };
  Routine CheckShowPromptIEnumerator();

  bool unlockPurchased = false;  // one is being delivered
  Ref<UnlockMapPrompt> unlockMapPrompt;
  std::vector<Lock> lockBtns;
  Ref<Scrollbar> scrollBar;
  Ref<Text> unlockMapCountText;
};

}  // namespace game
