#include "game/core/liveops/LiveOpsUtils.h"

#include <algorithm>
#include <regex>

#include "engine/app/Device.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "engine/core/Log.h"
#include "phone/JavaClass.h"

namespace game {

std::string LiveOpsUtils::MD5(const std::string& source) { return Md5(source); }
std::string LiveOpsUtils::Md5file(const std::string& file) {
  const auto bytes = Assets::ReadFile(file);
  return bytes ? Md5(*bytes) : "";
}

int64_t LiveOpsUtils::GetTimeStamp(bool inSeconds) {
  return Clock::UtcMicros() / (inSeconds ? 1000000 : 1000);
}

std::string LiveOpsUtils::GetNumberStr(const std::string& text) {
  static const std::regex number(R"((\d+.\d+)|(\d+))");
  std::string dense = text;
  std::erase(dense, ' ');
  std::smatch found;
  return std::regex_search(dense, found, number) ? found.str() : "";
}

static std::string AskTelephony(const char* method) {
  if (Device::platform() != Platform::Android) return "";
  if (const auto* telephony = phone::JavaClass::Find("android.telephony.TelephonyManager"))
    return telephony->Call<std::string>(method);
  Log::Warning("Couldn't get access to TelephonyManager: {}", "this phone has none");
  return "";
}
std::string LiveOpsUtils::GetIsoCountryCode() { return AskTelephony("getSimCountryIso"); }
std::string LiveOpsUtils::GetSimOperatorName() { return AskTelephony("getSimOperatorName"); }

}  // namespace game
