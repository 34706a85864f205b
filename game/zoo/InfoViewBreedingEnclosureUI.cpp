#include "game/zoo/InfoViewBreedingEnclosureUI.h"

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoGameUtils.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/EndGameBreedAnimialRefresh.h"

namespace game {

FIELDS(InfoViewBreedingEnclosureUI, breedingIndex, breedingTimeProgress, breedingTime,
       breedingSkipCost, breedingGenus, parents, adOptionObj, skipBtnObj, adNormalText,
       adBreedSkipCost)
HANDLERS(InfoViewBreedingEnclosureUI, UIResponse_SkipBreeding, UIResponse_AdReduceBreedingTime)

void InfoViewBreedingEnclosureUI::UpdateView(int currentBreedCount) {
  const AnimalVariantMetaBase* breeds =
      BreedingManager::Instance()->breedingData.GetActiveBreedVariant(breedingIndex);
  object()->SetActive(breeds);
  adOptionObj->SetActive(false);
  if (!breeds) return;
  parents->SpawnDisplayAnimals(breeds);
  breedingGenus->SetText(
      FormatTerm("breedingCurrentGenus", {Localisation::Term(breeds->LocalizationTermName())}));
  const bool hasVideo = currentBreedCount == 1 &&
                        AdManager::Instance()->IsVideoFunctionEnable(AdvertLogicType::breeding);
  adOptionObj->SetActive(hasVideo);
  skipBtnObj->SetActive(!hasVideo);
  RefreshAdInfo();
  if (hasVideo) Report("babyVideoOffered");
}
void InfoViewBreedingEnclosureUI::RefreshAdInfo() {
  adNormalText->SetText(FormatTerm(
      "breedTime",
      {KaltoGameUtils::ConvertSecondsToHourStr(AdManager::Instance()->GetReduceBreedingTime())}));
}

void InfoViewBreedingEnclosureUI::OnUpdate() {
  const auto breeding = BreedingManager::Instance();
  if (!breeding->breedingData.IsBreedingActive(breedingIndex)) return;
  breeding->UpdateBreedingProgress(breedingIndex);
  const BreedingItemData* item = breeding->breedingData.GetBreedingItem(breedingIndex);
  if (!item->activeBreedVariant) return object()->SetActive(false);
  const std::string left = Helper2D::GetHMS(item->GetBreedingTimeRemaining());
  const std::string cost = std::to_string(item->GetFastForwardCost());
  for (const auto& price : {breedingSkipCost, adBreedSkipCost}) price->SetText(cost);
  breedingTimeProgress->SetValue(item->GetBreedingTimeProgress());
  breedingTime->SetText(left);
  MiniDailyEventManager::Instance()->UpdateQuickenTime(breedingIndex,
                                                       item->GetBreedingTimeProgress(), left, true);
}

void InfoViewBreedingEnclosureUI::UIResponse_SkipBreeding() {
  Report("babyHurriedInZoo");
  BreedingManager::Instance()->FastForwardBreeding(breedingIndex, false, false);
}
void InfoViewBreedingEnclosureUI::UIResponse_AdReduceBreedingTime() {
  Log::Info("UIResponse_AdReduceBreedingTime -> idx : {}", breedingIndex);
  AdManager::Instance()->ShowAd_CutdownBreedingTime(breedingIndex);
}

}  // namespace game
