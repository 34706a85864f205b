#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// The device's settings store, with a copy of every key for each account that logs in here.
class KaltoPrefs {
 public:
  static void SetUserId(const std::string& userId);  // an empty one is ignored
  static const std::string& UserId();
  static void Restart();  // as a new start of the program: nobody has logged in yet
  static std::string GetKey(const std::string& key);

  static int GetInt(const std::string& key, int defaultValue = 0);
  static float GetFloat(const std::string& key, float defaultValue = 0);
  static std::string GetString(const std::string& key, const std::string& defaultValue = "");
  static void SetInt(const std::string& key, int value);
  static void SetFloat(const std::string& key, float value);
  static void SetString(const std::string& key, const std::string& value);
  static bool HasKey(const std::string& key);
  static void DeleteKey(const std::string& key);
  static void DeleteAll();  // of all users, and of the device
  static bool Save();       // nothing else writes to disk: call it after a group of changes
};

}  // namespace game
