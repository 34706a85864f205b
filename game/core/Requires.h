#pragma once
#include <stdexcept>
#include <string>

#include "game/Game.h"

namespace game {

// Checks that end the calling operation with a message when they fail. Some run in every frame, so
// the message is put together only then.
struct Requires {
  static void Assert(bool condition, const char* kind, const char* message) {
    if (!condition) throw std::runtime_error(std::string("Assert! ") + kind + " " + message);
  }
  template <class T>
  static void SingletonExists(const T& instance, const char* message) {
    Assert(static_cast<bool>(instance), "Singleton doesn't exist.", message);
  }
  template <class T>
  static void NotNull(const T& object, const char* message) {
    Assert(static_cast<bool>(object), "Null reference.", message);
  }
  template <class T>
  static void ComponentReference(const T& component, const char* message) {
    Assert(static_cast<bool>(component), "Component reference missing.", message);
  }
  static void True(bool condition, const char* message) {
    Assert(condition, "Condition Failed.", message);
  }
};

}  // namespace game
