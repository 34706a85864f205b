#include "game/platform/NotchUtils.h"

#include "engine/app/Device.h"
#include "engine/core/Letters.h"
#include "engine/core/Log.h"

namespace game {
using phone::JavaClass;

static constexpr const char* kPlayer = "com.orvel.player.OrvelPlayer";

const JavaClass* NotchUtils::Find(const std::string& javaClass) {
  if (Device::platform() != Platform::Android) return nullptr;
  const JavaClass* found = JavaClass::Find(javaClass);
  if (!found) Log::Warning("NotchUtils -> Orvel Can't find : {}", javaClass);
  return found;
}

const JavaClass* NotchUtils::GetCurrentActivity() {
  const JavaClass* player = Find(kPlayer);
  if (!player) return nullptr;
  const auto* activity = player->Get<const JavaClass*>("currentActivity");
  if (!activity) Log::Error("NotchUtils -> currentActivity is null");
  return activity;
}

const JavaClass* NotchUtils::GetApplicationContext() {
  const JavaClass* activity = GetCurrentActivity();
  return activity ? activity->Call<const JavaClass*>("getApplicationContext") : nullptr;
}

const JavaClass* NotchUtils::GetPackageManager() {
  const JavaClass* activity = GetCurrentActivity();
  return activity ? activity->Call<const JavaClass*>("getPackageManager") : nullptr;
}

int NotchUtils::GetAndroidOSVersionSDKINT() {
  const JavaClass* properties = Find("android.os.SystemProperties");
  return properties ? properties->Call<int>("getInt", std::string("ro.build.version.sdk"), 0) : 0;
}

std::string NotchUtils::GetManufacturer() {
  const JavaClass* build = Find("android.os.Build");
  return build ? Lowercase(build->Get<std::string>("MANUFACTURER")) : "";
}

}  // namespace game
