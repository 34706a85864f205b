#pragma once
#include <string>

#include "engine/core/Names.h"

namespace engine {

NAMED_ENUM(Platform, Android, Ios, Other)

// What the program knows of the machine it runs on.
class Device {
 public:
  static Platform platform();  // Android unless a setting says otherwise
  static void SetPlatform(Platform p);
  static std::string uniqueId();         // made once, kept in the settings store
  static std::string model();            // empty when nobody knows it
  static std::string operatingSystem();  // with its version
  static std::string systemLanguage();   // English until the program asked the machine
  static void SetSystemLanguage(const std::string& code);
  static std::string applicationId();
  static std::string version();
  static int versionCode();  // grows with every build that is given out
  static bool networkReachable();
  static void SetNetworkReachable(bool reachable);
  // For what the player must not lose: settings, photos, bundles.
  static const std::string& dataFolder();
  // Makes it, for this user alone. Gives what is wrong in one sentence, or nothing.
  static std::string SetDataFolder(const std::string& folder);
  static void OpenAddress(const std::string& url);  // in the system's browser
};

}  // namespace engine
