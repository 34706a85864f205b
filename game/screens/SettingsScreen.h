#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/Game.h"

namespace game {

// Sound, looks, steering and language.
class SettingsScreen : public Component {
  COMPONENT(SettingsScreen, Component)
 public:
  void ShowLanguages();
  void BackButtonPressed();
  void ChineseBackButtonPressed();  // back to the start menu
  void SetPreviousScreen(SceneObject* screen) { previousScreen = screen; }
  void SetSteeringSensitivity(float value);
  void SetSFX(bool on);
  void SetMusic(bool on);
  void SetShadows(bool on);
  void SetBattery(bool on);
  void ShowSteering();             // as the player has chosen it
  void ShowSettingLogoutButton();  // in editions that log in at a shop

  static inline bool gCanAnalytic = false;  // a change is the player's, not the screen being filled

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<SceneObject> settingsRoot, languagesRoot;
  Ref<Toggle> shadowsToggle, batteryToggle, sfxToggle, musicToggle, releaseToggle, flickToggle;
  Ref<Slider> steeringSlider;
  Ref<SceneObject> previousScreen;
};

}  // namespace game
