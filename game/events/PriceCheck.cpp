// What tokens and presents buy has a price that players can pay: a first tap would give away what
// costs nothing.
#include <algorithm>

#include "engine/app/DataCheck.h"
#include "engine/core/Log.h"
#include "game/airships/DecorationConfig.h"
#include "game/core/ConfigTable.h"
#include "game/core/Table.h"
#include "game/core/economy/RewardData.h"
#include "game/events/CNYGiftExchangeModel.h"
#include "game/events/SpecialEventReward.h"
#include "game/run/kinds/AnimalTables.h"

namespace game {
namespace {

// In a few words what is wrong with a price; empty: nothing.
std::string WrongPrice(int cost, int most, const char* unit) {
  if (cost <= 0) return fmt::format("costs no {}", unit);
  if (cost <= most) return "";
  return fmt::format("costs {} {}, more than {} nobody saves up", cost, unit, most);
}
constexpr int kMostTokens = 500;    // what daily play brings while an event runs
constexpr int kMostPresents = 600;  // what bosses give in some months

void CheckDecorations() {
  const auto configs = ReadTable<DecorationConfig>("Kalto/Config/DerocationConfig");
  const auto places = ConfigTable::Read("Kalto/Config/EnclosureDerocations");
  for (size_t i = 1; i < places.size(); ++i)
    for (const std::string& cell : places[i].cells) {  // "Decoration1001_False_150_"
      const std::vector<std::string> parts = Split(cell, '_');
      const bool isSold = std::any_of(configs.begin(), configs.end(), [&](const auto& config) {
        return config.isExchange && config.decorationConfigId == parts[0];
      });
      if (!isSold || parts.size() <= 2 || parts[1] != "False") continue;
      if (const std::string wrong = WrongPrice(std::atoi(parts[2].c_str()), kMostTokens, "tokens");
          !wrong.empty())
        places[i].place.Error(parts[0] + " " + wrong);
    }
}

void CheckPresents() {
  for (const RewardData& row : ReadTable<RewardData>("Kalto/Config/RewardConfig"))
    if (const std::string wrong = WrongPrice(row.cost, kMostPresents, "presents");
        row.enable && !wrong.empty())
      Log::Error("Kalto/Config/RewardConfig: {} {}", row.id, wrong);
}

void CheckExchange() {
  ReadRows("Kalto/Config/CNYExchangGiftConfig", [](FieldVisitor& visit, const ReadContext& line) {
    CNYGiftExchangeModel row;
    VisitRecord(row, visit);
    if (const std::string wrong = WrongPrice(row.cost, kMostTokens, "tokens"); !wrong.empty())
      line.Error(wrong);
  });
}

[[maybe_unused]] const bool checked =
    DataCheck::AskField<SpecialEventReward>([](const SpecialEventReward& reward) -> std::string {
      using enum SpecialEventRewardType;
      const bool isNothing = (reward.rewardType == hat && !reward.hat) ||
                             (reward.rewardType == animal && reward.animalId.empty());
      if (isNothing) return "sells nothing";
      if (!reward.baseAnimal.empty() &&
          AnimalTables::KindOf(reward.baseAnimal) != AnimalTables::KindOf(reward.animalId))
        return reward.animalId + " waits for " + reward.baseAnimal + ", which is of another kind";
      return WrongPrice(reward.cost, kMostTokens, "tokens");
    }) &&
    DataCheck::AddCheck("prices of decorations", CheckDecorations) &&
    DataCheck::AddCheck("prices of the New Year's exchange", CheckExchange) &&
    DataCheck::AddCheck("prices in presents", CheckPresents);

}  // namespace
}  // namespace game
