#pragma once
#include "game/core/Singleton.h"

namespace game {

// Shows what the player should know on coming back to the zoo, one after another.
class UIPopupManager : public Singleton<UIPopupManager> {
  COMPONENT(UIPopupManager, Singleton<UIPopupManager>)
 public:
  void StopPopup();  // and forgets what waits
  void OnZooToGame();
  void OnGameToZooTransition();
  void OnZooToZooTransition();
  bool IsIngoreGameToZooPopup = false;  // the coming return shows none
};

}  // namespace game
