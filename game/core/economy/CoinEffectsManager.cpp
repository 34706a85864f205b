/*
 * Pays for crates and animal tricks during a run. SpawnCurrency works out the base coins, starts
 * the routine that credits them after addDelay, and lets particles burst. The burst and the income
 * statistic use the base coins; the wallet, the report and the run's total get the payout with its
 * bonuses, which are looked up only when the delay is over.
 */
#include "game/core/economy/CoinEffectsManager.h"

#include <cmath>

#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/animals/Animal.h"
#include "game/core/Auto.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/LassoManager.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/Player.h"
#include "game/run/UpgradeManager.h"

namespace game {

FIELDS(CoinEffectsManager, currencies, addDelay, baseRunSpeed)

void CoinEffectsManager::OnCreate() {
  // Burst overwrites the particles' speed, so the original is kept here; otherwise each burst
  // would scale an already scaled speed.
  for (CurrencyEffectDef& size : currencies)
    if (size.particle) size.defaultStartSpeed = size.particle->speed;
}

// What the wallet gets: the value, and as many times more.
static int Payout(int value, float more = 1) {
  // With more at 1 the value is doubled: 10 pays 20. Fractions are cut off: 5 with 1.5 pays 5 + 7
  // = 12.
  return value + static_cast<int>(more * static_cast<float>(value));
}

static int CoinsOfTrick(float unscaledValue) {
  constexpr float kWorthACrate = 15;  // a trick of this value
  // While npsManager is active this stays 0, as GetCrateValue does not use the index then.
  int newestWorld = 0;
  if (!npsManager::IsActive()) {
    auto* progress =
        ZooAirshipUpgradeManager::Instance()->GetUpgradeController(ZooAirshipType::REGULAR);
    if (!progress) return 0;
    newestWorld = progress->LastUnlockedAreaIdx();
  }
  const int crate = EconomyManager::Instance()->GetCrateValue(newestWorld);
  // With a crate worth 200, a trick of 4 gives 53.3, rounded up to 54.
  return static_cast<int>(std::ceil(static_cast<float>(crate) * unscaledValue / kWorthACrate));
}

int CoinEffectsManager::PayoutOfTrick(float unscaledValue) {
  return Payout(CoinsOfTrick(unscaledValue));
}

void CoinEffectsManager::SpawnCurrency(float unscaledValue, Vec3 position,
                                       const std::string& source, bool isFromAnimal) {
  const int coins = isFromAnimal ? CoinsOfTrick(unscaledValue) : static_cast<int>(unscaledValue);
  CustomAnalyticUtils::addIncomeBetweenOpenBusiness(coins);
  StartRoutine(AddCurrencyAfterDelay(coins, source));
  transform()->SetPosition(position);
  if (coins > 0) Burst(coins);
}

// Large coins first; what is left below the smallest is not seen.
void CoinEffectsManager::Burst(int coins) {
  const Ref<Animal>& steed = Player::Instance()->steed;
  // The index is unsigned, so it is tested before it is lowered; i >= 0 would always hold.
  for (size_t i = currencies.size(); i-- > 0 && coins > 0;) {
    const auto& [particle, value, defaultStartSpeed] = currencies[i];
    // The coins of a size that is left out pass on to the smaller ones.
    if (!particle || value <= 0) continue;
    // At twice baseRunSpeed the particles start twice as fast. Without a steed they keep the speed
    // last set.
    if (steed) particle->speed = defaultStartSpeed * (steed->speed / baseRunSpeed);
    // With sizes of 1, 10 and 50, 73 coins become one of 50, two of 10 and three of 1.
    if (const int count = coins / value; count > 0) particle->Emit(count);
    coins %= value;
  }
}

// source is taken by value because the routine outlives the call that started it; a reference
// could dangle after the wait.
Routine CoinEffectsManager::AddCurrencyAfterDelay(int value, std::string source) {
  co_await Auto::Wait(addDelay);
  AudioGlobal::FXCurrency(static_cast<float>(value), false);
  // Bonuses are added, not multiplied: 1 with a buff of 2 and a lasso value of 0.5 makes 3.5, so
  // 10 coins pay 45.
  float more = 1;
  const auto draw = LuckyDrawManager::Instance();
  if (draw->IsSetBuffValue(BuffType::CollectGoldTimes))
    more += static_cast<float>(draw->GetLuckydrawBuffValue());
  if (LassoManager::Instance()->HelpsInWorld())
    more += UpgradeManager::Instance()->GetGlobalUpgrade(UpgradeKeys::lassoCoinMultiplier).Value();
  const int payout = Payout(value, more);
  // A fall has saved the ride, and the game may be closed before its results.
  const bool isLate = Player::Instance()->state == PlayerState::crashed;
  // isLate is the save flag, so coins credited during a ride are not saved by this call. The last
  // false puts them on the list of income sources.
  EconomyManager::Instance()->EarnMoney(payout, "inGame", source, isLate, false);
  Report("coinsFound", payout);
  const auto ads = AdManager::Instance();
  ads->SetEachRunMoney(ads->EachRunMoney() + payout);
  SpecialAnalyticManager::Instance()->OnReward(
      payout, source == "crate" ? SpecialAnalyticManager::RewardType::MapPick
                                : SpecialAnalyticManager::RewardType::AnimalSpawn);
}

}  // namespace game
