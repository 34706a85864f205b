#pragma once
#include <string>

#include "game/core/save/PersistentValue.h"

namespace game {

// Saved counts of what the player does; campaigns choose their players by them.
struct SwrveCustomUserProperty {
  static void InitUserUserProperty();
  static int GetAppTotalStartCount();  // of the program, ever
  static void UpdateUserProperty(const std::string& key, int value, PersistenceType type);
  static void ResetUserProperty(const std::string& key, PersistenceType type);
  static void AddUserPropertyValueByKey(const std::string& key, int add, PersistenceType type);
};

}  // namespace game
