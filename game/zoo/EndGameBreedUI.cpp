#include "game/zoo/EndGameBreedUI.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/BreedingManagerUI.h"
#include "game/zoo/EndGameBreedAnimialRefresh.h"

namespace game {

FIELDS(EndGameBreedUI, matchTitleText, waitText, buttonBreedBegin, buttonBreedFull,
       buttonBreedDiscard, endGameBreedAnimialRefresh)
HANDLERS(EndGameBreedUI, UIResponse_BreedBegin, UIResponse_BreedDiscard, UIResponse_BreedFull)

void EndGameBreedUI::ShowEndGameBreedingUI() {
  const auto breeding = BreedingManager::Instance();
  const bool hasRoom = breeding->breedingData.GetCurrentCanBreedCount() > 0;
  buttonBreedBegin->SetActive(hasRoom);
  buttonBreedFull->SetActive(!hasRoom);
  buttonBreedDiscard->SetActive(true);
  AnimalVariantMetaBase* match = breeding->GetCapturedBreedVariant();
  if (!match) return;
  endGameBreedAnimialRefresh->SpawnDisplayAnimals(match);
  matchTitleText->SetText(Localisation::Term(match->LocalizationTermName()));
  waitText->SetText(
      FormatTerm("breedWait", {Helper2D::GetDHM(BreedingItemData::BreedingTimeOf(match))}));
}

void EndGameBreedUI::UIResponse_BreedBegin() {
  const auto breeding = BreedingManager::Instance();
  breeding->UIResponse(EndGameBreedingState::BeginBreeding);
  Report("breedingBegun");
  if (breeding->GetBabyCollectionCount() <= 0) Report("firstBreedingBegun");
}
void EndGameBreedUI::UIResponse_BreedDiscard() {
  BreedingManager::Instance()->UIResponse(EndGameBreedingState::DiscardMatch);
}
void EndGameBreedUI::UIResponse_BreedFull() { BreedingManagerUI::Instance()->BreedFull(); }

}  // namespace game
