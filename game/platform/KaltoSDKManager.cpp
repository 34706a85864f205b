#include "game/platform/KaltoSDKManager.h"

#include <cctype>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/World.h"
#include "game/core/liveops/LiveOpsDelegateManager.h"
#include "game/core/online/OnlineParameter.h"
#include "game/debug/SROptions.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/platform/KaltoConstants.h"
#include "game/platform/KaltoDelegateManager.h"
#include "game/platform/KaltoDeviceID.h"
#include "game/platform/KaltoNxoAccount.h"
#include "game/platform/KaltoNxoUser.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/progression/ZooAirshipUpgradeControllerBase.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(KaltoSDKManager)

void KaltoSDKManager::OnCreate() {
  Log::Info("KaltoSDKManager -> DeviceID = {}", KaltoDeviceID::GerDeviceID());
  if (IsDebugDevice() || KTPlaySDKManager::IsDebugKTUser()) {
    SROptions::OpenConsole();
    SetDebugLog(true);
  }
  KaltoDelegateManager::Init();
}

void KaltoSDKManager::OnStart() {
  moreGameAvailable = MoreGameAvailable();
  LiveOpsDelegateManager::Init();
  SubmitUser();
}

bool KaltoSDKManager::IsListed(const std::string& list, const std::string& id) {
  const auto isPart = [&](size_t at) {
    return at < list.size() && (std::isalnum(static_cast<unsigned char>(list[at])) ||
                                list[at] == '-' || list[at] == '_');
  };
  if (id.empty()) return false;
  for (size_t at = list.find(id); at != std::string::npos; at = list.find(id, at + 1))
    if ((at == 0 || !isPart(at - 1)) && !isPart(at + id.size())) return true;
  return false;
}

bool KaltoSDKManager::IsDebugDevice() {
  const std::string devices = OnlineParameter::GetTestDeviceData();
  const std::string own = KaltoDeviceID::GerDeviceID();
  if (devices.empty() || own.empty()) return false;
  return IsListed(KaltoConstants::Get().debugDevice, own) || IsListed(devices, own);
}

bool KaltoSDKManager::MoreGameAvailable() {
  return OnlineParameter::IsOpenMoregame() && SwitchKaltoGMG();
}
bool KaltoSDKManager::SwitchKaltoGMG() {
  const bool hasMore = KaltoNxoUtils::SwitchMoreGame();
  Log::Info("*** MoreGame *** switchKaltoGMG:{}", hasMore ? "True" : "False");
  return hasMore && isChineseSimplified();
}

bool KaltoSDKManager::isChineseSimplified() { return Localisation::code() == "zh-CN"; }
bool KaltoSDKManager::isChineseLanguage() {
  return isChineseSimplified() || Localisation::code() == "zh-TW";
}
void KaltoSDKManager::SetDebugLog(bool debug) { Log::SetVerbose(debug); }

void KaltoSDKManager::SubmitUser(const std::string& playeId, const std::string& nickName) {
  const auto manager = World::FindFirst<ZooAirshipUpgradeManager>();
  if (!manager) return;
  ZooAirshipUpgradeControllerBase* upgrades = manager->FindActiveUpgradeController();
  if (!upgrades && !npsManager::IsActive()) return;
  KaltoNxoUser user;
  user.playerId = playeId.empty() ? KaltoNxoUtils::getDeviceId() : playeId;
  user.nickName = nickName.empty() ? KaltoNxoUtils::getDeviceId() : nickName;
  user.level = upgrades ? upgrades->GetAirshipUpgradeLevel() + 1 : 1;
  if (user.level <= 0) {
    upgrades->IsOpenUpgradeTimeAnalytic.SetValue(true);
    user.level = 1;
  }
  Log::Info("kaltosdk------SubmitUser--user:{}", WithoutSecrets(user.toJson()));
  KaltoNxoAccount::SubmitUser(user);
}

}  // namespace game
