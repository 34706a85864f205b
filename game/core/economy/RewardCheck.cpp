#include "game/core/economy/RewardCheck.h"

#include "game/core/Table.h"
#include "game/core/economy/RewardData.h"

namespace game {

void CheckGoods(RewardType type, const std::string& id, const ReadContext& place) {
  const char* const thing = type == RewardType::Animal ? "animal"
                            : type == RewardType::Hat  ? "hat"
                                                       : nullptr;
  if (!thing) return;
  if (const std::string wrong = DataCheck::Unknown(thing, id); !wrong.empty()) place.Error(wrong);
}

[[maybe_unused]] static const bool rewardTablesChecked =
    CheckTable<RewardData>("Kalto/Config/RewardConfig",
                           [](const RewardData& row, const ReadContext& line) {
                             for (const std::string& id : row.rewards)
                               CheckGoods(row.rewardType, id, line);
                           }) &&
    CheckTable<RewardGroupData>("Kalto/Config/RewardGroupConfig");

}  // namespace game
