#include "game/core/liveops/LiveOpsUtils.h"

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
  constexpr const char* kDigits = "0123456789";
  std::string dense = text;
  std::erase(dense, ' ');
  const size_t from = dense.find_first_of(kDigits);
  if (from == std::string::npos) return "";
  size_t end = dense.find_first_not_of(kDigits, from);
  // One character between digits, whichever a country writes, belongs to the number.
  if (end < dense.size() && dense.find_first_of(kDigits, end) == end + 1)
    end = dense.find_first_not_of(kDigits, end + 1);
  return dense.substr(from, end - from);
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
