#pragma once
#include <functional>
#include <map>
#include <string>

#include "engine/core/Object.h"

namespace engine {

// Numbers that a service hands out while the game is installed. Without one, or before its first
// answer, everybody's other value counts.
class RemoteSettings {
 public:
  using Values = std::map<std::string, int>;
  static int GetInt(const std::string& key, int otherwise);
  static void OnUpdated(Object* owner, std::function<void()> call);
  static void ForceUpdate();  // asks the service now
  static void SetService(std::function<Values()> service);
};

}  // namespace engine
