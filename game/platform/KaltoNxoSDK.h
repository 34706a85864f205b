#pragma once
#include <functional>
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct KaltoNxoInitConfig;

// Where the publisher's native SDK sends its answers, as JSON texts. Each goes to the payment, the
// account and the minor-protection receiver, and to the one receiver set here for its type.
class KaltoNxoSDK : public Component {
  COMPONENT(KaltoNxoSDK, Component)
 public:
  static constexpr int KaltoNxoSDK_ResulType_Share = 4001,
                       KaltoNxoSDK_ResulType_GameCenterLoginStatus = 5001,
                       KaltoNxoSDK_ResulType_iCloudGetValue = 6001,
                       KaltoNxoSDK_ResulType_UserPrivateInfo = 8001,
                       KaltoNxoSDK_ResulType_QueryPrivacyInfo = 8002;

  using ShareDelegate = std::function<void(bool success, int shareType)>;
  using GameCenterLoginStatusDelegate = std::function<void(bool available)>;
  using iCloudGetValueDelegate = std::function<void(int resultCode, const std::string& saveName,
                                                    const std::string& saveValue)>;
  using UserPrivateInfoUIDelegate = std::function<void(bool isConsent, bool isChild, int userAge)>;
  using QueryUserAgreementAndPrivacyInfoDelegate = std::function<void(
      bool isUpdate, int ageLimit, const std::string& termsUrl, const std::string& privacyUrl)>;

  static const Ref<KaltoNxoSDK>& Instance();
  static void InstantiateSdkPrefab();  // does nothing when there is one
  static void InitWithAppKey(const std::string& AppKey);
  static void InitWithConfig(const KaltoNxoInitConfig* initConfig);
  static void SetUserConsent(bool consent);
  static void SetTagForUnderAgeOfConsent(bool underAgeOfConsent);
  static void SetDoNotSell(bool doNotSell);
  static void SetLogEnabled(bool debug);
  static void SetLocalLanguage(const std::string& language);
  // Asks the player for age and consent; the answer comes when there is one.
  static void ShowUserPrivateInfoUI(const std::string& appkey, UserPrivateInfoUIDelegate receiver);
  static void QueryUserAgreementAndPrivacyInfo(QueryUserAgreementAndPrivacyInfoDelegate receiver);
  static void setShareDelegate(ShareDelegate receiver);
  static void setGameCenterLoginStatusDelegate(GameCenterLoginStatusDelegate receiver);
  static void setiCloudGetValueDelegate(iCloudGetValueDelegate receiver);

  // What a call whose answer comes later has to name.
  static std::string SdkObjectName();
  static constexpr const char* SdkMethodName = "KaltoNxoSDKCallBackResult";
  void KaltoNxoSDKCallBackResult(const std::string& result);

 protected:
  void OnCreate() override;

 private:
  static bool BeginInit();  // false, and a warning, when it has been initialised before
  bool initialized_ = false;
};

}  // namespace game
