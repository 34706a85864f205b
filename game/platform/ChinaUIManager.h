#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

// Rearranges the screens for the Chinese editions, and leads their players from the loaded scene to
// the start menu, past a login where the shop wants one.
class ChinaUIManager : public Singleton<ChinaUIManager> {
  COMPONENT(ChinaUIManager, Singleton<ChinaUIManager>)
 public:
  void StartScreen(bool tutorialComplete);  // the scene is ready
  void AddStartScreen();                    // the start menu; it enters the game
  // The start menu, or a screen for a login before it. Its "NewPlayer" stands in for a zoo that
  // isn't there yet.
  SceneObject* ShowFirstScreen(const char* name);
  void backMainMenu(bool showTips);  // by loading the scene anew
  void ShowCredits();
  bool GetTutorialComplete() const { return tutorialComplete; }

 protected:
  void OnStart() override;

 private:
  void ArrangeMenu();

  Ref<Transform> hud_;
  Ref<SceneObject> credits_;
  bool tutorialComplete = false;
};

}  // namespace game
