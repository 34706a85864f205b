#include "game/platform/KTPlaySDKManager.h"

#include "engine/app/SettingsStore.h"
#include "engine/core/Log.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

FIELDS(KTPlaySDKManager)

static constexpr const char* KTPLAY_USERID_KEY = "KTPlaySDKManager_KTPLAY_USERID_KEY";

std::string KTPlaySDKManager::KTUserID() { return SettingsStore::GetString(KTPLAY_USERID_KEY); }
void KTPlaySDKManager::SetKTUserID(const std::string& id) {
  SettingsStore::SetString(KTPLAY_USERID_KEY, id);
  SettingsStore::Save();
}
bool KTPlaySDKManager::IsDebugKTUser() {
  const std::string own = KTUserID();
  return !own.empty() && OnlineParameter::GetTestKTUserData().find(own) != std::string::npos;
}

bool KTPlaySDKManager::KTPlayEnable() const {
  NotBuilt("KTPlaySDKManager::KTPlayEnable");
  return false;
}
void KTPlaySDKManager::OpenVideoDeepLink(const std::string&) {
  NotBuilt("KTPlaySDKManager::OpenVideoDeepLink");
}
void KTPlaySDKManager::StartDeepLinkNotification(bool, std::function<void()>) {
  NotBuilt("KTPlaySDKManager::StartDeepLinkNotification");
}

void KTPlaySDKManager::SetNotificationEnabled(bool) {
  NotBuilt("KTPlaySDKManager::SetNotificationEnabled");
}

void KTPlaySDKManager::GoToShop(const std::string&) { NotBuilt("KTPlaySDKManager::GoToShop"); }
void KTPlaySDKManager::ShowKTPlay() { engine::NotBuilt("KTPlaySDKManager::ShowKTPlay"); }

void KTPlaySDKManager::OpenDeepLink(const std::string&) {
  NotBuilt("KTPlaySDKManager::OpenDeepLink");
}

}  // namespace game
