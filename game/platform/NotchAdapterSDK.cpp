#include "game/platform/NotchAdapterSDK.h"

#include <string>

#include "engine/core/Log.h"
#include "game/platform/NotchUtils.h"

namespace game {
using phone::JavaClass;
namespace {

constexpr int ANDROID_P = 28;
constexpr int kNotchFeature = 32;  // as vivo and Smartisan number it
bool isNotchEnable = false;

bool Ask(const char* javaClass, const char* method) {
  const JavaClass* asked = NotchUtils::Find(javaClass);
  return asked && asked->Call<bool>(method);
}
bool AskForFeature(const char* javaClass) {
  const JavaClass* asked = NotchUtils::Find(javaClass);
  return asked && asked->Call<bool>("isFeatureSupport", kNotchFeature);
}

// Both store 0 for a notch that is shown.
bool IsShown(const char* settings, const char* name) {
  const JavaClass* activity = NotchUtils::GetCurrentActivity();
  const JavaClass* stored = NotchUtils::Find(settings);
  return activity && stored &&
         stored->Call<int>("getInt", activity->Call<const JavaClass*>("getContentResolver"), name,
                           0) == 0;
}

struct Maker {
  const char* name;
  bool (*hasNotch)();  // before Android 9
  bool (*showsNotch)();
};
constexpr Maker kMakers[] = {
    {"huawei", [] { return Ask("com.huawei.android.util.HwNotchSizeUtil", "hasNotchInScreen"); },
     [] { return IsShown("android.provider.Settings$Secure", "display_notch_status"); }},
    {"xiaomi",
     [] {
       const JavaClass* properties = NotchUtils::Find("android.os.SystemProperties");
       return properties && properties->Call<int>("getInt", "ro.miui.notch", 0) == 1;
     },
     [] { return IsShown("android.provider.Settings$Global", "force_black"); }},
    {"oppo",
     [] {
       const JavaClass* packages = NotchUtils::GetPackageManager();
       return packages &&
              packages->Call<bool>("hasSystemFeature", "com.oppo.feature.screen.heteromorphism");
     },
     nullptr},
    {"vivo", [] { return AskForFeature("android.util.FtFeature"); }, nullptr},
    {"smartisan", [] { return AskForFeature("smartisanos.api.DisplayUtilsSmt"); }, nullptr},
};

bool HasCutout() {
  const JavaClass* at = NotchUtils::GetCurrentActivity();
  const char* asked = "GetCurrentActivity";
  for (const char* next :
       {"getWindow", "getDecorView", "getRootWindowInsets", "getDisplayCutout", "getBoundingRects"})
    if (at) at = at->Call<const JavaClass*>(asked = next);
  if (at && at->Call<int>("size") != 0) return true;
  Log::Info("NotchAdapterBase -> InitNotchAndroidP -> {}{}", at ? "size" : asked,
            at ? " == 0 " : " is null");
  return false;
}

}  // namespace

void NotchAdapterSDK::InitNotchAdapterSDK() {
  const std::string manufacturer = NotchUtils::GetManufacturer();
  Log::Info("NotchAdapterContent -> InitNotchAdapterAndroid -> manuFacturer : {}", manufacturer);
  const Maker* maker = nullptr;
  for (const Maker& known : kMakers)
    if (known.name == manufacturer) maker = &known;
  const bool isNew = NotchUtils::GetAndroidOSVersionSDKINT() >= ANDROID_P;
  Log::Info("NotchAdapterBase -> Init -> is Android {}", isNew ? "P" : "O");
  isNotchEnable = (isNew ? HasCutout() : maker && maker->hasNotch()) &&
                  (!maker || !maker->showsNotch || maker->showsNotch());
}

bool NotchAdapterSDK::IsNotchEnable() { return isNotchEnable; }

}  // namespace game
