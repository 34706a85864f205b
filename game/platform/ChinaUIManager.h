#pragma once
#include "game/core/Singleton.h"

namespace game {

// Rearranges the screens for the Chinese editions.
class ChinaUIManager : public Singleton<ChinaUIManager> {
  COMPONENT(ChinaUIManager, Singleton<ChinaUIManager>)
 public:
  void StartScreen(bool tutorialComplete);  // the start menu; it sends "StartGame"
  void AddStartScreen();
  static void HideSubtitle();  // of the splash
  void backMainMenu(bool showTips);
  void ShowCredits();
};

}  // namespace game
