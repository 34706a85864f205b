#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// What the back key does while a screen is open: a handler of some component.
struct BackMethodInfo {
  Ref<Component> ObExecution;
  std::string SzMethodName;
};

}  // namespace game
