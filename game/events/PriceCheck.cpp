// What tokens and presents buy has a price: what costs nothing, its first tap gives away.
#include <algorithm>

#include "engine/app/DataCheck.h"
#include "engine/core/Log.h"
#include "game/airships/DecorationConfig.h"
#include "game/core/ConfigTable.h"
#include "game/core/Table.h"
#include "game/core/economy/RewardData.h"
#include "game/events/SpecialEventReward.h"

namespace game {
namespace {

void CheckDecorations() {
  const auto configs = ReadTable<DecorationConfig>("Kalto/Config/DerocationConfig");
  const auto places = ConfigTable::Read("Kalto/Config/EnclosureDerocations");
  for (size_t i = 1; i < places.size(); ++i)
    for (const std::string& cell : places[i].cells) {  // "Decoration1001_False_150_"
      const std::vector<std::string> parts = Split(cell, '_');
      const bool isSold = std::any_of(configs.begin(), configs.end(), [&](const auto& config) {
        return config.isExchange && config.decorationConfigId == parts[0];
      });
      if (isSold && parts.size() > 2 && parts[1] == "False" && std::atoi(parts[2].c_str()) <= 0)
        places[i].place.Error(parts[0] + " is sold for tokens, but costs none");
    }
}

void CheckPresents() {
  for (const RewardData& row : ReadTable<RewardData>("Kalto/Config/RewardConfig"))
    if (row.enable && row.cost <= 0)
      Log::Error("Kalto/Config/RewardConfig: {} costs no presents", row.id);
}

[[maybe_unused]] const bool checked =
    DataCheck::AskField<SpecialEventReward>([](const SpecialEventReward& reward) -> std::string {
      using enum SpecialEventRewardType;
      const bool isNothing = (reward.rewardType == hat && !reward.hat) ||
                             (reward.rewardType == animal && reward.animalId.empty());
      return isNothing ? "sells nothing" : reward.cost > 0 ? "" : "costs no tokens";
    }) &&
    DataCheck::AddCheck("prices of decorations", CheckDecorations) &&
    DataCheck::AddCheck("prices in presents", CheckPresents);

}  // namespace
}  // namespace game
