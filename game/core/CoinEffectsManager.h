#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Coins that burst out of things in a run and reach the wallet a moment later.
class CoinEffectsManager : public Singleton<CoinEffectsManager> {
  COMPONENT(CoinEffectsManager, Singleton<CoinEffectsManager>)
 public:
  // From an animal the value counts in proportion to what crates are worth by now.
  void SpawnCurrency(float unscaledValue, Vec3 position, const std::string& source,
                     bool isFromAnimal);
};

}  // namespace game
