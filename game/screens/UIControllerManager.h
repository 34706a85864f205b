#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"
#include "game/screens/UIBackController.h"

namespace engine {
class Animator;
}

namespace game {

class AnimalInfoViewer;
class MenuScreen;
class SettingsScreen;
class UIMissionViewOfferPage;
struct BackMethodInfo;
struct OfferBarProposal;

// The back key: one press closes one thing. Also what a run has brought in coins, and the video
// that multiplies them at its end (UIControllerManagerCoins.cpp).
class UIControllerManager : public Singleton<UIControllerManager> {
  COMPONENT(UIControllerManager, Singleton<UIControllerManager>)
 public:
  // States of the HUD's animator, which is the machine of all screens.
  static constexpr const char* animationUIMenu = "UI_menu";
  static constexpr const char* animationUIZooLevelSelect = "UI_zooLevelSelect";
  static constexpr const char* animationUIZooOpen = "UI_zooOpen";
  static constexpr const char* animationUIZooAnimalSelected = "UI_zooAnimalSelected";
  static constexpr const char* animationUISettings = "UI_settings";
  static constexpr const char* animationUITrader = "UI_trader";
  static constexpr const char* animationUIGameOverMission = "UI_gameOverMissions";
  static constexpr const char* animationUIGameOver = "UI_gameOver";
  static constexpr const char* animationUIGameStart = "UI_gameStart";
  // Of its second layer.
  static constexpr const char* animationUIShop = "ShopActive";
  static constexpr const char* szShopPrompt = "ShopPrompt";

  // ---- the back key
  // Screens that want it first, the newest last: see SceneBack.
  static inline std::vector<std::shared_ptr<BackMethodInfo>> listBackInfoList;
  UIBackController& uIBackController() { return _uIBackController; }
  void QuitGame();  // asks first
  void pressBackButton() { QuitGame(); }
  void ExitGameCallBack(std::string result);
  bool payChooseWindBack();  // true: there is such a window

  // ---- panels that others fill
  void loadUIMenuButton(Transform* transform);
  Transform* GetKaltoUIMenuRightController() const;  // null if missing

  // ---- the coins of the present run
  void UpdateCurrentGetCoinText(int value);
  std::optional<OfferBarProposal> endRunDoubleCoinsAdBar();  // none: no such offer
  // The video was watched, for that many coins.
  void EndRunDoubleCoinsCallBack(UIMissionViewOfferPage* offerPage, int coins, int times);
  bool IsTriggerMoreCoinTimes() const;  // more than the usual is offered

  Ref<Animator> uiAnim;
  Ref<SceneObject> InputBlocker;
  Ref<MenuScreen> menuScreen;
  Ref<SettingsScreen> settingsScreen;
  Ref<SceneObject> goUpgradesView;
  Ref<AnimalInfoViewer> animalInfoViewer;
  Ref<SceneObject> goZooButoon;  // leads back before a run begins
  Ref<Text> currentResultGetCoinText, currentRunGetCoinText;
  int curCoinTimes = 0;  // what the video multiplies them by; 0: not offered
  Ref<SceneObject> rightObj;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  bool CallNewestHandler();
  void BackInZoo();
  void BackInRun();

  UIBackController _uIBackController;
};

}  // namespace game
