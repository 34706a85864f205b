#pragma once
#include <string>

#include "engine/core/Names.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/Game.h"

namespace game {

NAMED_ENUM(KTPlayFrom, Menu, Zoo)

// The publisher's own buttons: forum, achievements, leaderboards, login. One set stands in the
// options menu and one in the zoo.
class KaltoUIMenuController : public Component {
  COMPONENT(KaltoUIMenuController, Component)
 public:
  void OnButtonPressed(
      std::string name);  // "KTPlay", "Achievement", "Leaderboard", "LoginORLogout"
  void MatchLoginOrLogoutImage();
  void ChangeHatIcon();  // to the lasso's
  void SetSaleOrder();   // the sale comes last

 protected:
  void OnCreate() override;
  void OnEnable() override;

 private:
  void OpenForPlayer(const std::string& page, void (*open)());

  KTPlayFrom ktplayFrom = KTPlayFrom::Menu;
  Ref<SceneObject> ktplayButton, twitterButton, loginOrLogoutButton;
  Ref<Image> achievementImage, leaderboardImage, loginImage, logoutImage, hatImage;
};

}  // namespace game
