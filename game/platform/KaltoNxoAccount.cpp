#include "game/platform/KaltoNxoAccount.h"

#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoUser.h"

namespace game {

void KaltoNxoAccount::Login(LoginType loginType, const std::string& extra) {
  KaltoNxoAccountForAndroid.Call("login", static_cast<int>(loginType), extra,
                                 KaltoNxoSDK::SdkObjectName(), KaltoNxoSDK::SdkMethodName);
}
void KaltoNxoAccount::Logout() {
  KaltoNxoAccountForAndroid.Call("logout", KaltoNxoSDK::SdkObjectName(),
                                 KaltoNxoSDK::SdkMethodName);
}
void KaltoNxoAccount::SwitchAccount(LoginType loginType, const std::string& extra) {
  KaltoNxoAccountForAndroid.Call("changeAccount", static_cast<int>(loginType), extra,
                                 KaltoNxoSDK::SdkObjectName(), KaltoNxoSDK::SdkMethodName);
}
bool KaltoNxoAccount::IsLogin() { return KaltoNxoAccountForAndroid.Call<bool>("isLogin"); }
void KaltoNxoAccount::SubmitUser(const KaltoNxoUser& user) {
  KaltoNxoAccountForAndroid.Call("sumbitUser", user.toJson());  // the service spells it so
}

void KaltoNxoAccount::SetLoginDelegate(KaltoNxoAccountDelegate::UserReceiver receiver) {
  KaltoNxoAccountDelegate::_loginDelegate = std::move(receiver);
}
void KaltoNxoAccount::SetLogoutDelegate(KaltoNxoAccountDelegate::Receiver receiver) {
  KaltoNxoAccountDelegate::_logoutDelegate = std::move(receiver);
}
void KaltoNxoAccount::SetSwitchAccountDelegate(KaltoNxoAccountDelegate::UserReceiver receiver) {
  KaltoNxoAccountDelegate::_switchAccountDelegate = std::move(receiver);
}
void KaltoNxoAccount::SetRegistDelegate(KaltoNxoAccountDelegate::Receiver receiver) {
  KaltoNxoAccountDelegate::_registDelegate = std::move(receiver);
}

}  // namespace game
