#pragma once
#include <string>

#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

// Picks the hints that are read while the game loads.
class HintManager : public Singleton<HintManager> {
  COMPONENT(HintManager, Singleton<HintManager>)
 public:
  std::string GetHint(Text* text);
};

}  // namespace game
