#include "game/zoo/InfoViewBreedingEnclosure.h"

#include "game/ads_analytics/AdManager.h"
#include "game/core/FormatText.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/InfoViewBreedingEnclosureUI.h"

namespace game {

FIELDS(InfoViewBreedingEnclosure, breedingRoot, breedingInactiveRoot, babyCollectedCount,
       flavourTextObj)
HANDLERS(InfoViewBreedingEnclosure, CycleLeft, CycleRight)

void InfoViewBreedingEnclosure::OnCreate() {
  GamePrefabsLoader::LoadUiPrefabs("Subscribe/BreedingPanelOpt", breedingRoot->transform());
  for (auto* row : breedingRoot->GetAllInChildren<InfoViewBreedingEnclosureUI>(true))
    infoViewsList.emplace_back(row);
}

void InfoViewBreedingEnclosure::OnShow() {
  MiniDailyEventManager::Instance()->UpdateTimeFlagsData();
}
void InfoViewBreedingEnclosure::UpdateView() {
  ShowAction(ActionButtonType::Play);
  const auto breeding = BreedingManager::Instance();
  const bool isBusy = breeding->breedingData.HasBreedingActive();
  breedingRoot->SetActive(isBusy);
  breedingInactiveRoot->SetActive(!isBusy);
  if (isBusy)
    for (const auto& row : infoViewsList)
      row->UpdateView(breeding->breedingData.GetBreedingCount());
  const int born = breeding->GetBabyCollectionCount(), all = breeding->GetTotalPossibleBabyCount();
  breedingInactiveRoot->GetInChildren<Text>(true)->SetTerm(born < all ? "penEmpty" : "penAllBorn");
  babyCollectedCount->SetText(FormatTerm("breedingCollectionCount", {born, all}));
}
void InfoViewBreedingEnclosure::OnUpdate() {
  BreedingData& pen = BreedingManager::Instance()->breedingData;
  if (pen.HasBreedingActive())
    flavourTextObj->SetActive(
        pen.GetBreedingCount() < 2 &&
        !AdManager::Instance()->IsVideoFunctionEnable(AdvertLogicType::breeding));
  else if (breedingRoot->activeSelf())
    UpdateView();
}

}  // namespace game
