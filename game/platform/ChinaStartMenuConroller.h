#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace engine {
class Text;
class Toggle;
}  // namespace engine

namespace game {

class SettingsScreen;

// The first menu of the Chinese editions, over the view of the zoo. Nobody gets past it who hasn't
// agreed to the privacy policy, logged in where the shop asks for it, and said who it is.
class ChinaStartMenuConroller : public Singleton<ChinaStartMenuConroller> {
  COMPONENT(ChinaStartMenuConroller, Singleton<ChinaStartMenuConroller>)
 public:
  void StartGame();      // what is missing comes first
  void EnterGame();      // into the zoo, or into the first ride
  void OnIndentified();  // the player has said who it is

  void OnAgreePrivacyChange(bool select);
  void ShowSittingMenu();
  void ShowMoreGames();
  void ShowAbout();
  void ShowHelp();
  void ShowProductionGroup();
  void MenuBackPressed();  // from any of them
  void QuitGame();

  static bool IsSupportMoreGame();
  static void SetOnceLossOrder(bool once) { onceLossOrder = once; }

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void RefreshAgreeToggleState();
  void ShowPage(const Ref<SceneObject>& page, const char* analytics);

  Needed<SceneObject> root, aboutObj, helpObj, productionGroupObj, disclaimerObj, mregameObj;
  Needed<Text> versionObj;
  Needed<Toggle> agreeToggle;
  Ref<SettingsScreen> settingsScreen;
  bool isStarting_ = false;                  // the player has pressed start
  inline static bool onceLossOrder = false;  // the shop has been asked for lost orders
};

}  // namespace game
