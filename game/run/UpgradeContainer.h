#pragma once
#include <array>

#include "game/run/UpgradeValue.h"

namespace game {

// The stats of one owner: a kind of animal, a baby, or all. Looking one up allocates nothing; the
// reference stays good as long as the container, so callers read the value at the moment of use.
class UpgradeContainer {
 public:
  UpgradeValue& GetUpgrade(UpgradeKeys key);
  void ApplyModifier(const ModifierRef& modifier);
  void RemoveModifier(const ModifierRef& modifier);
  void Clear();  // all stats back to where they start

 private:
  struct Entry {
    UpgradeValue value;
    bool made = false;
  };
  std::array<Entry, kUpgradeKeys> upgrades_;
};

}  // namespace game
