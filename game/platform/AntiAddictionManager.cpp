#include "game/platform/AntiAddictionManager.h"

#include "engine/core/Log.h"
#include "game/core/KaltoLocalization.h"

namespace game {

FIELDS(AntiAddictionManager)

void AntiAddictionManager::VerifyPaymentAmount(
    double, const std::string&, const std::function<void(bool, const std::string&)>& callback) {
  if (KaltoLocalization::IsChinaChannel()) NotBuilt("AntiAddictionManager::VerifyPaymentAmount");
  callback(true, "");
}
void AntiAddictionManager::VerifyPaymentAmountFailed(const std::string&) {
  NotBuilt("AntiAddictionManager::VerifyPaymentAmountFailed");
}
void AntiAddictionManager::ReportProductReceipt(const std::string&, ProductTypeEnum, double,
                                                const std::string&, const std::string&) {
  if (KaltoLocalization::IsChinaChannel()) NotBuilt("AntiAddictionManager::ReportProductReceipt");
}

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
