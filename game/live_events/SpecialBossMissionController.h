#pragma once
#include <string>

#include "game/run/Area.h"

namespace game {

class Animal;
class SpecialBossManager;
struct BossMission;
struct Mission;

// What a run asks about the boss that is being challenged.
class SpecialBossMissionController {
 public:
  explicit SpecialBossMissionController(const SpecialBossManager& manager) : manager_(manager) {}

  Area bossMissionWorld() const;
  int bossMissionLevelID() const;
  std::string GetActiveStartAnimalId() const;
  const Mission* GetActivateBossMission() const;
  // The boss whose animal the player has: taming it brings presents.
  bool IsOwnBossAnimal(const Animal* animal) const;

 private:
  const BossMission* Active() const;  // null: there is none
  const SpecialBossManager& manager_;
};

}  // namespace game
