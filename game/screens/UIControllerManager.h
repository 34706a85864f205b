#pragma once
#include "game/core/Singleton.h"

namespace game {

// The back key, and the coins that the present run has brought.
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

  void UpdateCurrentGetCoinText(int value);
};

}  // namespace game
