// What a run has brought in coins, and the video that multiplies them at its end.

#include "engine/core/Localisation.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/online/OnlineParameter.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/OfferBarProposal.h"
#include "game/missions/UIMissionViewOfferPage.h"
#include "game/run/UpgradeManager.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

namespace {

constexpr const char* kTimer = "runCoinsDoubled";
constexpr const char* kSource = "endRunGetDoubleCoins";
constexpr int kRest = 300;  // seconds between two offers after poor runs
// Times what the next mission would pay: a rich run, and one that is worth the offer at all.
constexpr float kRich = 1.7f, kWorthIt = 0.3f;
constexpr int kPriority = 9;

// What the player would earn with the easiest next mission. Nothing without missions.
std::optional<int> MissionWorth() {
  const MissionControllerBase* missions = MissionManager::Instance()->GetActiveMissionController();
  if (!missions) return {};
  const auto upgrades = UpgradeManager::Instance();
  return ZooManager::GetNiceRoundedNumber(
      MissionManager::GetRawMissionValue(missions->difficultyMin) *
      upgrades->GetCompanionUpgrade(UpgradeKeys::babyMissionValueMultiplier).Value() *
      upgrades->GetGlobalUpgrade(UpgradeKeys::babyGlobalMissionValueMultiplier).Value());
}

bool IsWorthOffering(int coins, int worth) {
  const auto value = static_cast<float>(worth), earned = static_cast<float>(coins);
  return AdManager::Instance()->advertLogicData.IsTriggerDoubleCoins() || earned > kRich * value ||
         (earned > kWorthIt * value && EventTimer::TimeSinceEvent(kTimer) > kRest);
}

}  // namespace

void UIControllerManager::UpdateCurrentGetCoinText(int value) {
  const std::string text = value > 0 ? "(+" + std::to_string(value) + ")" : "";
  for (const Ref<Text>& label : {currentResultGetCoinText, currentRunGetCoinText})
    if (label) label->SetText(text);
}

std::optional<OfferBarProposal> UIControllerManager::endRunDoubleCoinsAdBar() {
  if (!SpecialEventManager::Instance()->EndRunDoubleCoinsAdBar() ||
      SpecialBossManager::Instance()->IsActiveEndDoublePresent())
    return {};
  const std::optional<int> worth = MissionWorth();
  const auto ads = AdManager::Instance();
  if (!worth || !OnlineParameter::IsDoubleCoins() || !ads->IsReady()) return {};
  const int coins = ads->EachRunMoney();
  if (!IsWorthOffering(coins, *worth)) return {};

  const auto ui = UIController::Instance();
  ui->SetIsDisplayIapOrVedioAd(true);
  curCoinTimes = ads->advertLogicData.GetCoinTimes();
  const std::string earned = Localisation::GroupedNumber(coins);
  if (ads->DisplayDoubleCoinBar(FormatTerm("endRunDoubleCoins", {earned, curCoinTimes}))) return {};

  OfferBarProposal offer;
  offer.priority = kPriority;
  offer.type = OfferBarType::doubleCoins;
  offer.buttonIcon = ui->watchAdIcon;
  const TextValue times =
      ads->IsCanAddMultiple(AdvertLogicType::double_coins)
          ? TextValue(ads->GetColorText(AdvertLogicType::double_coins, curCoinTimes))
          : TextValue(curCoinTimes);
  offer.offerText = FormatTerm("endRunDoubleCoins", {earned, times});
  return offer;
}

void UIControllerManager::EndRunDoubleCoinsCallBack(UIMissionViewOfferPage* offerPage, int coins,
                                                    int times) {
  const int extra = coins * (times - 1);
  EconomyManager::Instance()->EarnMoney(extra, kSource, kSource, true, true);
  Report("coinsFound", extra);
  EventTimer::StartEventTimer(kTimer, 0, true);
  if (coins > 0) {
    const std::string band = coins > 4999 ? "over 5000" : std::to_string((coins + 24) / 25 * 25);
    Report("runCoinsMultiplied", band);
  }
  SpecialAnalyticManager::Instance()->OnReward(
      coins, SpecialAnalyticManager::RewardType::EndRunAdDoubleCoin);
  const auto ads = AdManager::Instance();
  if (ads->EachRunMoney() != coins) return;  // the next run has begun
  UIMissionViewOfferPage::ShowMultiplied(
      offerPage, FormatTerm(kSource, {Localisation::GroupedNumber(coins * times)}));
  UpdateCurrentGetCoinText(coins * times);
  ads->SetEachRunMoney(0);
  curCoinTimes = 0;
}

bool UIControllerManager::IsTriggerMoreCoinTimes() const {
  return curCoinTimes > AdManager::Instance()->advertLogicData.GetDefaultCoinTimes();
}

}  // namespace game
