#pragma once
#include <string>

#include "game/Game.h"
#include "phone/JavaClass.h"

namespace game {

// What Android itself tells, without the publisher's services. Null, 0 or empty on other phones.
struct NotchUtils {
  static const phone::JavaClass* GetCurrentActivity();
  static const phone::JavaClass* GetApplicationContext();
  static const phone::JavaClass* GetPackageManager();
  static int GetAndroidOSVersionSDKINT();  // the API level: 28 is Android 9
  static std::string GetManufacturer();    // in small letters
  // Null, and a warning, when this phone has no such class.
  static const phone::JavaClass* Find(const std::string& javaClass);
};

}  // namespace game
