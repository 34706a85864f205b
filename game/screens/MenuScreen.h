#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The options menu and its pages.
class MenuScreen : public Component {
  COMPONENT(MenuScreen, Component)
 public:
  void ShowMissionButton();  // only while there is a mission to work on
  void ShowCredits();
  void ShowProgress();
  void ShowMoreGames();
  void MenuBackPressed();
  // Pages in the browser.
  void MoreGamesStudio();
  void MoreGamesKalto();
  void FacebookPressed();
  void TwitterPressed();
  void RightsAgreementsPressed();

 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void ShowPage(const Ref<SceneObject>& page);
  static void OpenPage(const std::string& name, const std::string& address);

  Needed<SceneObject> mainRoot, creditsRoot, moreGamesRoot, progressRoot;
  Needed<SceneObject> missionsButton, backButton;
  Ref<SceneObject> moreGameButton;
  Needed<Image> backButtonBackground;
  Ref<Text> versionText;
  std::string studioAddress, publisherAddress, facebookAddress, twitterAddress;
};

}  // namespace game
