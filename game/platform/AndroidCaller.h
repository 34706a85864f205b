#pragma once
#include <string>

#include "game/Game.h"
#include "phone/JavaClass.h"

namespace game {

// The game's end of one of the publisher's Android classes. On another platform, or on a phone
// without the class, a call does nothing and gives false, 0 or an empty text.
class AndroidCaller {
 public:
  explicit constexpr AndroidCaller(const char* javaClass, bool saysIfMissing = true)
      : name_(javaClass), warned_(!saysIfMissing) {}

  template <class R = void, class... A>
  R Call(const std::string& method, const A&... arguments) {
    if (const phone::JavaClass* java = Java()) return java->Call<R>(method, arguments...);
    return R();
  }
  bool available() { return Java() != nullptr; }

 private:
  const phone::JavaClass* Java();  // says once that the class is missing
  const char* name_;
  bool warned_;
};

inline AndroidCaller KaltoNxoInitForAndroid("com.kalto.bridge.api.KaltoGameSDK");
inline AndroidCaller KaltoNxoPaymentForAndroid("com.kalto.bridge.api.KaltoPurchase");
inline AndroidCaller KaltoNxoAccountForAndroid("com.kalto.bridge.api.KaltoUserCenter");
inline AndroidCaller KaltoNxoAnalyticsForAndroid("com.kalto.bridge.api.KaltoAnalytics");
inline AndroidCaller KaltoNxoUtilsForAndroid("com.kalto.bridge.api.KaltoGameUtils");
inline AndroidCaller KaltoNxoShareForAndroid("com.kalto.bridge.api.KaltoShare");
inline AndroidCaller KaltoLocalPushNotificationAndroid(
    "com.kalto.bridge.api.KaltoPushNotification");
inline AndroidCaller KaltoNxoImpubicProtectForAndroid("com.kalto.bridge.api.KaltoImpubicProtect");
inline AndroidCaller KaltoNxoAdvertForAndroid("com.kalto.tez.bridge.open.OrvelKaltoTez", false);

}  // namespace game
