#include "game/platform/KTPlaySDKManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(KTPlaySDKManager)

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

}  // namespace game
