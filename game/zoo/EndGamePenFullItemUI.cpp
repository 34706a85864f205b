#include "game/zoo/EndGamePenFullItemUI.h"

#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/Helper2D.h"
#include "game/core/KaltoGameUtils.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/EndGameBreedAnimialRefresh.h"

namespace game {

FIELDS(EndGamePenFullItemUI, breedingIndex, currentBreedTimer, fastForwardCostText,
       fastForwardCostText2, currentBreedSlider, cancelButton, cannotCancelButton, skipButton,
       cannotSkipButton, endGameBreedAnimialRefresh, adOptionsObj, adNormalText)
HANDLERS(EndGamePenFullItemUI, UIResponse_BreedFullSkip, UIResponse_BreedFullCancel,
         UIResponse_BreedAdReduceTime)

void EndGamePenFullItemUI::OnEnable() {
  BreedingData& pen = BreedingManager::Instance()->breedingData;
  endGameBreedAnimialRefresh->SpawnDisplayAnimals(pen.GetActiveBreedVariant(breedingIndex));
  ShowTime();
  adOptionsObj->SetActive(VideoFinishesIt());
  if (!AdManager::Instance()->IsVideoFunctionEnable(AdvertLogicType::breeding)) return;
  adNormalText->SetText(FormatTerm(
      "breedSkip",
      {KaltoGameUtils::ConvertSecondsToHourStr(AdManager::Instance()->GetReduceBreedingTime())}));
  Report("babyVideoOffered");
}

bool EndGamePenFullItemUI::VideoFinishesIt() const {
  const auto ads = AdManager::Instance();
  const auto* item = BreedingManager::Instance()->breedingData.GetBreedingItem(breedingIndex);
  return item && ads->IsVideoFunctionEnable(AdvertLogicType::breeding) &&
         item->GetBreedingTimeRemaining() <= ads->GetReduceBreedingTime();
}

void EndGamePenFullItemUI::ShowTime() {
  const auto* item = BreedingManager::Instance()->breedingData.GetBreedingItem(breedingIndex);
  if (!item || !item->activeBreedVariant) return;
  const std::string left = Helper2D::GetHMS(item->GetBreedingTimeRemaining());
  currentBreedSlider->SetValue(item->GetBreedingTimeProgress());
  currentBreedTimer->SetText(left);
  MiniDailyEventManager::Instance()->UpdateQuickenTime(
      breedingIndex, item->GetBreedingTimeProgress(), left, false);
}
void EndGamePenFullItemUI::OnUpdate() {
  const auto* item = BreedingManager::Instance()->breedingData.GetBreedingItem(breedingIndex);
  if (!item || !item->activeBreedVariant) return;
  const int cost = item->GetFastForwardCost();
  for (const auto& text : {fastForwardCostText, fastForwardCostText2})
    text->SetText(std::to_string(cost));
  cancelButton->SetActive(cost > 0);
  cannotCancelButton->SetActive(cost <= 0);
  const bool canPay = EconomyManager::Instance()->CheckIfCanMakePayment(cost);
  if (adOptionsObj->activeSelf())
    adOptionsObj->SetActive(item->GetBreedingTimeRemaining() > 0 && VideoFinishesIt());
  skipButton->SetActive(canPay);
  cannotSkipButton->SetActive(!canPay);
  ShowTime();
}

void EndGamePenFullItemUI::UIResponse_BreedFullSkip() {
  Report("babyHurriedAfterRun");
  const auto breeding = BreedingManager::Instance();
  breeding->breedingData.currentBreedingSkipIndex = breedingIndex;
  breeding->UIResponse(EndGameBreedingState::FastForwardBreeding);
  AudioGlobal::StartBreeding();
}
void EndGamePenFullItemUI::UIResponse_BreedFullCancel() {
  const auto breeding = BreedingManager::Instance();
  breeding->breedingData.currentBreedingCancelIndex = breedingIndex;
  breeding->UIResponse(EndGameBreedingState::CancelBreeding);
}
void EndGamePenFullItemUI::UIResponse_BreedAdReduceTime() {
  AdManager::Instance()->ShowAd_CutdownEndGameBreedTime(breedingIndex);
}

}  // namespace game
