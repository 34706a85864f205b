// What no phone's profile ever puts on sale, no player can buy.
#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "game/core/ConfigTable.h"
#include "phone/Phone.h"

namespace game {
namespace {

// All that the profiles' services tell the game.
std::string WordsOfServices() {
  std::string words;
  for (const std::string& path : Assets::List("phone/profiles", ".json")) {
    const phone::Profile profile =
        phone::Phone::ReadProfile(path.substr(std::string_view("phone/profiles/").size()));
    for (const auto* blocks : {&profile.onlineParameters, &profile.liveOps})
      for (const auto& [name, block] : *blocks) words += block.dump();
  }
  return words;
}

void CheckSales() {
  const std::string words = WordsOfServices();
  const auto isOffered = [&](const std::string& id) {  // tasks stand there with their target
    return words.find('"' + id + '"') != std::string::npos ||
           words.find('"' + id + '&') != std::string::npos;
  };
  for (const char* table : {"OfferPacks", "OfferPacksChina", "SpecialSale", "MediumEventsConfig",
                            "MiniDailyEventObstacleData"}) {
    const auto lines = ConfigTable::Read(std::string("Kalto/Config/") + table);
    for (size_t i = 1; i < lines.size(); ++i)
      if (const std::string& id = lines[i].cells[0]; !isOffered(id))
        lines[i].place.Error("no profile of a phone ever offers \"" + id + "\"");
  }
}

[[maybe_unused]] const bool salesChecked = DataCheck::AddCheck("what is on sale", CheckSales);

}  // namespace
}  // namespace game
