#pragma once
#include <stdexcept>
#include <string>

#include "game/Game.h"

namespace game {

// Checks that end the calling operation with a message when they fail.
struct Requires {
  static void Assert(bool condition, const std::string& message) {
    if (!condition) throw std::runtime_error(message);
  }
  template <class T>
  static void SingletonExists(const T& instance, const std::string& message) {
    Assert(static_cast<bool>(instance), "Assert! Singleton doesn't exist. " + message);
  }
  template <class T>
  static void NotNull(const T& object, const std::string& message) {
    Assert(static_cast<bool>(object), "Assert! Null reference. " + message);
  }
  template <class T>
  static void ComponentReference(const T& component, const std::string& message) {
    Assert(static_cast<bool>(component), "Assert! Component reference missing. " + message);
  }
  static void True(bool condition, const std::string& message) {
    Assert(condition, "Assert! Condition Failed. " + message);
  }
};

}  // namespace game
