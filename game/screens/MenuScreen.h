#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The options menu and its pages.
class MenuScreen : public Component {
  COMPONENT(MenuScreen, Component)
 public:
  void ShowCredits();
  void ShowProgress();
  void ShowMoreGames();
  void MenuBackPressed();
  void MoreGamesStudio();
  void MoreGamesKalto();
  void FacebookPressed();
  void TwitterPressed();
  void RightsAgreementsPressed();

 private:
  Ref<SceneObject> mainRoot, creditsRoot, moreGamesRoot, progressRoot;
  Ref<SceneObject> missionsButton, moreGameButton, backButton;
  Ref<Image> backButtonBackground;
  Ref<Text> versionText;
};

}  // namespace game
