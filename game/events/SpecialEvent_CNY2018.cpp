#include "game/events/SpecialEvent_CNY2018.h"

#include "game/ads_analytics/Report.h"
#include "game/airships/DecorationSeason.h"

namespace game {

FIELDS(SpecialEvent_CNY2018)

void SpecialEvent_CNY2018::OnSpawnAnimal(Animal* animal) { followers.MaybeJoin(animal); }

void SpecialEvent_CNY2018::OnGameEnd() {
  SpecialEvent_Countdown::OnGameEnd();
  Report("springFestivalTokens", tokensCollectedThisGame);
  tokensCollectedThisGame = 0;  // they are not reported again
}

bool SpecialEvent_CNY2018::IsShowDecotationItem(const DecorationData& decoration) const {
  return decoration.IsDefault() || IsOfSeason(decoration, eventType);
}

}  // namespace game
