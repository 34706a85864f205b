#include "game/platform/ShareManager.h"

#include <filesystem>

#include "engine/app/Device.h"
#include "engine/core/Clock.h"
#include "engine/core/Localisation.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoShareInfo.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/run/AnimalCaptureController.h"

namespace game {

FIELDS(ShareManager)

static constexpr double mDelayTime = 0.3;  // seconds until the next one may follow, answered or not
static constexpr const char* kShopPage = "https://www.example.com/store/apps/details?id=";

std::string ShareManager::GetAppName() { return Localisation::Term("GameTitle"); }
std::string ShareManager::GetAppLink() {
  return KaltoLocalization::IsChinaChannel() ? OnlineParameter::GetShareUrl()
                                             : kShopPage + Device::applicationId();
}
std::string ShareManager::GetGameLogo() {
  return KaltoSDKManager::isChineseSimplified() ? "gameLogo.png" : "gameLogo_en.png";
}
int ShareManager::GetSNSType() {
  return KaltoSDKManager::isChineseSimplified() ? KaltoSNSTypeTencentQQ | KaltoSNSTypeWeixinContacts
                                                : KaltoSNSTypeFacebook;
}

std::string ShareManager::Picture() const {
  if (!mShareImgFile.empty()) return mShareImgFile;
  const std::string longRun = AnimalCaptureController::SELFIE_PATH() + mHighScoreImg;
  return std::filesystem::exists(longRun) ? longRun : "";
}

void ShareManager::Share(const std::string& title, const std::string& des,
                         ShareDelegate shareDelegate) {
  if (!KaltoSDKManager::HasNetwork())
    return KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
  if (shareing) return;
  shareing = true;
  this->shareDelegate = std::move(shareDelegate);
  KaltoNxoShareInfo info;
  info.snsType = GetSNSType();
  const bool withText = !(info.snsType & KaltoSNSTypeFacebook);  // that one takes none
  info.title = withText ? title : "";
  info.desc = withText ? des : "";
  info.image = Picture();
  info.url = GetAppLink();
  info.gameLogo = GetGameLogo();
  info.qrText = "长按识别二维码\n另类跑酷虐心战";
  info.qrImageX = 20;
  info.qrLogo = "qrLogo.png";
  KaltoNxoUtils::Share(info);
  mLastTime = Clock::realtime();
}

void ShareManager::OnUpdate() {
  if (shareing && Clock::realtime() - mLastTime > mDelayTime) shareing = false;
}

void ShareManager::ShareCallback(bool result, int /*shareType*/) {
  shareing = false;
  if (!result)
    KaltoNxoUtils::ShowAlert(Localisation::Term("Share"), Localisation::Term("shareError"),
                             Localisation::Term("ok"));
  if (const ShareDelegate call = std::exchange(shareDelegate, nullptr)) call(result);
}

}  // namespace game
