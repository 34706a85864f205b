#pragma once
#include <string>
#include <vector>

#include "engine/core/Callbacks.h"
#include "engine/draw/Light.h"
#include "game/core/Singleton.h"

namespace game {

// What the player has set on this device, and what the device needs.
class SettingsManager : public Singleton<SettingsManager> {
  COMPONENT(SettingsManager, Singleton<SettingsManager>)
 public:
  // ---- the settings screen: they take effect, are kept and counted
  void SetSFX(bool s);
  void SetMusic(bool m);
  void SetShadows(bool s);
  void SetBattery(bool b);  // saves the battery
  void SetLanguageCode(const std::string& languageCode);
  void RestorePurchase();

  void ChangeSFXStatus(bool isOpen);
  void ChangeMusicStatus(bool isOpen);
  void ChangeShadows(bool active);                // is not kept
  void ChangeBatteryStatus(bool batterySaverOn);  // is not kept
  void InitAutoTuneSettings();                    // all as they were kept

  // The players' forum has sounds of its own: the game is silent meanwhile.
  void OpenKTPlay();
  void CloseKTPlay();

  // Whether the HUD must keep clear of the upper and lower end: tall screens, and those with a
  // notch.
  static bool RequiresPadding();

  Callbacks OnLanguageChanged;
  bool sfx = true, music = true;
  bool shadows = true;  // the light casts them; without, animals have painted ones
  bool battery = false;

 protected:
  void OnCreate() override;
  void OnDestroy() override;

 private:
  void SortLights();

  std::vector<Ref<Light>> mainLights, secondaryLights;  // those that cast shadows, and the others
};

}  // namespace game
