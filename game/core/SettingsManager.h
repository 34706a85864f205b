#pragma once
#include "game/core/Singleton.h"

namespace game {

// What the player has set on this device, and what the device needs.
class SettingsManager : public Singleton<SettingsManager> {
  COMPONENT(SettingsManager, Singleton<SettingsManager>)
 public:
  // Whether the HUD must keep clear of the upper and lower end: tall screens, and those with a
  // notch.
  static bool RequiresPadding();

  bool shadows = true;  // the light casts them; without, animals have painted ones
};

}  // namespace game
