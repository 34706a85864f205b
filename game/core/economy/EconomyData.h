#pragma once
#include "game/Game.h"

namespace game {

// What the player may still use in this run. Not saved.
class EconomyData {
 public:
  // Revive birds bring the rider back without a price.
  int currentUseReviveBirdCount() const { return _currentUseReviveBirdCount; }
  bool HasUseReviveBirdCount() const { return _currentUseReviveBirdCount > 0; }
  void UseReviveBird() { --_currentUseReviveBirdCount; }
  int MaxUseReviveBirdCount();
  void ResetUseReviveBirdCount() { _currentUseReviveBirdCount = MaxUseReviveBirdCount(); }

 private:
  int _currentUseReviveBirdCount = 0;
};

}  // namespace game
