#pragma once
#include <string_view>

#include "game/airships/DecorationData.h"
#include "game/events/EventType.h"

namespace game {

// Halloween2 and Halloween2018 are one season: each year's event brings the same decorations.
constexpr std::string_view kSeasons[] = {"Halloween", "Christmas", "CNY", "Anniversary",
                                         "Children"};
constexpr std::string_view SeasonOf(std::string_view event) {  // empty for what is no event
  for (const std::string_view season : kSeasons)
    if (event.starts_with(season)) return season;
  return "";
}
inline bool IsOfSeason(const DecorationData& decoration, EventType event) {
  const std::string_view season = SeasonOf(ToString(event));
  return !season.empty() && season == SeasonOf(decoration.decorationActivityType);
}

}  // namespace game
