#include <algorithm>

#include "engine/core/Names.h"
#include "game/core/Table.h"
#include "game/core/economy/RewardData.h"
#include "game/run/kinds/AnimalTables.h"

namespace game {
namespace {

void CheckGoods(const RewardData& row, const ReadContext& line) {
  if (row.rewardType != RewardType::Animal) return;
  std::vector<std::string> animals;
  for (const std::string& world : AnimalTables::Worlds())
    for (const std::string& kind : AnimalTables::Kinds(world))
      for (const std::string& variant : AnimalTables::Variants(kind)) animals.push_back(variant);
  for (const std::string& id : row.rewards)
    if (std::find(animals.begin(), animals.end(), id) == animals.end())
      line.Error("rewards: there is no animal \"" + id + "\"" + DidYouMean(id, animals));
}

[[maybe_unused]] const bool rewardTablesChecked =
    CheckTable<RewardData>("Kalto/Config/RewardConfig", CheckGoods) &&
    CheckTable<RewardGroupData>("Kalto/Config/RewardGroupConfig");

}  // namespace
}  // namespace game
