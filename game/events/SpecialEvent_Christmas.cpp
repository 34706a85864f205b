#include "game/events/SpecialEvent_Christmas.h"

#include "engine/core/Localisation.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/core/FormatText.h"
#include "game/core/online/OnlineParameter.h"
#include "game/customisation/HatManager.h"
#include "game/events/SpecialEventUIBase.h"
#include "game/missions/UIMissionViewOfferPage.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"

namespace game {

FIELDS(SpecialEvent_Christmas)

const SpecialEventReward* SpecialEvent_Christmas::GetNextHatReward() const {
  for (const SpecialEventReward& reward : eventRewards)
    if (reward.rewardType == SpecialEventRewardType::hat && !RewardIsPurchased(reward))
      return &reward;
  return nullptr;
}

SpecialEvent_Christmas::Progress SpecialEvent_Christmas::ProgressOf(int presents) const {
  const SpecialEventReward* next = GetNextHatReward();
  if (!next) return {};
  int before = next == eventRewards.data() ? 0 : (next - 1)->cost;
  if (presents < before) before = 0;  // another season has brought that hat
  return {presents - before, next->cost - before};
}
std::string SpecialEvent_Christmas::CounterText(int tokens) const {
  const auto [presents, target] = ProgressOf(tokens);
  return FormatTerm("XmasProgressFormat", {presents, target});
}

void SpecialEvent_Christmas::ShowGameUI() {
  if (IsInWinter() && GetNextHatReward()) SpecialEvent_Winter::ShowGameUI();
}

std::vector<OfferBarProposal> SpecialEvent_Christmas::GetOfferBarProposals() {
  const auto ads = AdManager::Instance();
  if (!IsInWinter() || tokensCollectedThisGame < minimumPresentsCollectedForAd || !ads->IsReady() ||
      !OnlineParameter::IsDoublePresents())
    return {};
  std::string text = "XmasDoublePresentDesc";
  if (!ads->advertLogicData.IsTriggerDoublePresents(tokensCollectedThisGame)) {
    const SpecialEventReward* next = GetNextHatReward();
    if (!next) return {};
    if (tokensCollectedThisGame + TokenCount() >= next->cost) text = "XmasDoublePresentRewardDesc";
  }
  return {{.offerText = Localisation::Term(text),
           .priority = OfferBarProposal::kBeforeAll,
           .type = OfferBarType::custom,
           .buttonIcon = doublePresentsIcon.Get(),
           .OfferBarAction = WantVideo}};
}

void SpecialEvent_Christmas::RewardVideoDoubleTokens(UIMissionViewOfferPage* page, int tokens) {
  Report("winterVideoPaid");
  if (MultiplyTokens(tokens) <= 0) return;
  UIMissionViewOfferPage::ShowMultiplied(page, Localisation::Term("XmasDoublePresentAdSuccess"));
  const auto screens = UIController::Instance();
  StartRoutine(EndGameCoroutine(screens->hatRoot, screens->hatRewardRoot));
}

std::vector<int> SpecialEvent_Christmas::HatsDue() const {
  std::vector<int> due;
  for (const SpecialEventReward& reward : eventRewards)
    if (reward.rewardType == SpecialEventRewardType::hat && !RewardIsPurchased(reward) &&
        reward.cost <= TokenCount())
      due.push_back(HatManager::Instance()->GetHatIndexByDef(reward.hat.get()));
  return due;
}

Routine SpecialEvent_Christmas::EndGameCoroutine(Ref<SceneObject>, Ref<SceneObject>) {
  const std::vector<int> due = HatsDue();
  if (!IsInWinter() || due.empty()) co_return;
  UIPopupManager::Instance()->IsIngoreGameToZooPopup = true;
  const auto hats = HatManager::Instance();
  co_await hats->StartRoutine(hats->RewardHat(due));
  if (!gameUI) co_return;
  if (GetNextHatReward())
    gameUI->RefreshCount();
  else
    gameUI->Hide();
}

}  // namespace game
