#include "game/platform/AntiAddictionManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AntiAddictionManager)

bool AntiAddictionManager::IsGuestDuration() const {
  NotBuilt("AntiAddictionManager::IsGuestDuration");
  return false;
}
bool AntiAddictionManager::IsChineseMainland() {
  NotBuilt("AntiAddictionManager::IsChineseMainland");
  return false;
}
bool AntiAddictionManager::IsIndentifyUserFinish() {
  NotBuilt("AntiAddictionManager::IsIndentifyUserFinish");
  return false;
}
void AntiAddictionManager::IndentifyUser(std::function<void()>) {
  NotBuilt("AntiAddictionManager::IndentifyUser");
}

void AntiAddictionManager::PopupAntiAddictionUI(bool) {
  NotBuilt("AntiAddictionManager::PopupAntiAddictionUI");
}

void AntiAddictionManager::IndentifyUser(AccountEvent, const KaltoNxoUser*, bool) {
  NotBuilt("AntiAddictionManager::IndentifyUser");
}
void AntiAddictionManager::SetInGameState(InGameState) {
  NotBuilt("AntiAddictionManager::SetInGameState");
}
void AntiAddictionManager::Offline(std::function<void()>) {
  NotBuilt("AntiAddictionManager::Offline");
}
void AntiAddictionManager::Init() { NotBuilt("AntiAddictionManager::Init"); }

}  // namespace game
