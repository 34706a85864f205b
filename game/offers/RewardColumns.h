#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/core/economy/RewardInfo.h"

namespace game {

// What it is, or how much of it: "119,000".
std::string NameOf(RewardInfo& reward);

// The columns that say what a row of a table brings. Most tables with offers have them.
struct RewardColumns {
  std::vector<std::string> coins;  // packs, "few_coinsx2", or a number
  std::vector<std::string> animals, hats, areas, lassos;
  int energy = 0, unlockPoints = 0, bossPresents = 0;

  std::vector<RewardInfoRef> Rewards() const;
};
RECORD(RewardColumns, coins, animals, hats, areas, lassos, energy, unlockPoints, bossPresents)

}  // namespace game
