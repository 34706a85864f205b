#pragma once
#include "game/core/Singleton.h"

namespace game {

// The lassos that the player can use, and what they do.
class LassoManager : public Singleton<LassoManager> {
  COMPONENT(LassoManager, Singleton<LassoManager>)
 public:
  bool IsEnable() const;          // there are lassos to choose from
  bool isInitLassoMadel = false;  // the screen where they are chosen is open
};

}  // namespace game
