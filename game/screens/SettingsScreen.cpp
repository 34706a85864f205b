#include "game/screens/SettingsScreen.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SettingsScreen, settingsRoot, languagesRoot, shadowsToggle, batteryToggle, sfxToggle,
       musicToggle, previousScreen)
HANDLERS(SettingsScreen, ShowLanguages, BackButtonPressed, ChineseBackButtonPressed,
         SetSteeringSensitivity, SetSFX, SetMusic, SetShadows, SetBattery)

void SettingsScreen::ShowLanguages() { NotBuilt("SettingsScreen::ShowLanguages"); }
void SettingsScreen::BackButtonPressed() { NotBuilt("SettingsScreen::BackButtonPressed"); }
void SettingsScreen::ChineseBackButtonPressed() {
  NotBuilt("SettingsScreen::ChineseBackButtonPressed");
}
void SettingsScreen::SetSteeringSensitivity(float) {
  NotBuilt("SettingsScreen::SetSteeringSensitivity");
}
void SettingsScreen::SetSFX(bool) { NotBuilt("SettingsScreen::SetSFX"); }
void SettingsScreen::SetMusic(bool) { NotBuilt("SettingsScreen::SetMusic"); }
void SettingsScreen::SetShadows(bool) { NotBuilt("SettingsScreen::SetShadows"); }
void SettingsScreen::SetBattery(bool) { NotBuilt("SettingsScreen::SetBattery"); }

}  // namespace game
