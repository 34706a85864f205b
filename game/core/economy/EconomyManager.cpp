/*
 * Keeps the wallet and derives rewards and building costs from the zoo's business. Changes to the
 * wallet set the money value first, then save if asked or required, and refresh the airship's
 * upgrade display while the game is in the zoo. The shown amount follows the real one in OnUpdate.
 * Rewards and costs pass through rounding helpers, and costs also through factors for each world,
 * which OnCreate fills and GetProgressCostMultiplier needs.
 */
#include "game/core/economy/EconomyManager.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "engine/ui/Button.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Helper2D.h"
#include "game/core/save/Cloud.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEventMissionType.h"
#include "game/live_events/MediumEventsManager.h"
#include "game/platform/KaltoNxoAnalytics.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/GM.h"
#include "game/run/StatsManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/UIController.h"
#include "game/store/BoughtTour.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(EconomyManager, zooCoinIcon, ButtonsToBlockAfterTour, crateMinValues, crateMaxValues)

void EconomyManager::OnCreate() {
  shownMoney.Set(CurrentMoney());
  FillABTestModifiers();
}

void EconomyManager::OnUpdate() {
  // The texts are refreshed only in frames in which the shown count has moved.
  if (shownMoney.Follow(CurrentMoney())) UpdateMoneyTexts();
}

// ---- the wallet

void EconomyManager::EarnMoney(int income, const std::string& /*sourceType*/,
                               const std::string& sourceID, bool save, bool sendAnalytics) {
  money.SetValue(CurrentMoney() + income);
  CloudInt& earned = StatsManager::Instance()->moneyEarned;
  // The total is an int, so the sum is made in 64 bits and held at 2,147,483,647 instead of
  // overflowing.
  earned.SetValue(static_cast<int>(
      std::min<int64_t>(int64_t{earned.Value()} + income, std::numeric_limits<int>::max())));
  if (save) Cloud::Provider().Storage.Save();
  // Only income without analytics is listed. At 100 entries the oldest leaves before the new one
  // is added.
  if (!sendAnalytics) {
    // The latest are enough to see where coins come from; a long session has thousands.
    if (incomeSources.size() >= 100) incomeSources.pop_front();
    incomeSources.push_back({sourceID, income});
  }
  if (GM::Instance()->gameState == GameState::Zoo) UpdateEnclosureNotifications();
  SpecialEventManager::Instance()->UpdateMissionData(income, save,
                                                     {SpecialEventMissionType::CollectCoin});
}

bool EconomyManager::MakePayment(int cost, const std::string& /*purchaseType*/,
                                 const std::string& /*purchaseID*/, bool save) {
  // On refusal nothing is taken and the shop prompt opens. The caller must look at the result
  // before it hands anything out.
  if (!CheckIfCanMakePayment(cost)) {
    UIController::Instance()->ShowShopPrompt();
    return false;
  }
  // Must come before the save, which would otherwise store the old balance.
  money.SetValue(CurrentMoney() - cost);
  MediumEventsManager::Instance()->UpdateEventProgress(MediumEventsType::Coin, cost, false);
  if (save) Cloud::Provider().Storage.Save();
  // The texts are updated at once here, while EarnMoney leaves that to the counting in OnUpdate.
  UpdateMoneyTexts();
  if (GM::Instance()->gameState == GameState::Zoo) UpdateEnclosureNotifications();
  Report("coinsSpent", cost);
  return true;
}

void EconomyManager::CorrectMoney(int coins) {
  // coins may be negative: 50 corrected by -80 ends at 0. Nothing is saved here, so a caller that
  // needs the change kept has to save.
  money.SetValue(std::max<int64_t>(0, CurrentMoney() + coins));
  UpdateMoneyTexts();
  if (GM::Instance()->gameState == GameState::Zoo) UpdateEnclosureNotifications();
}

void EconomyManager::ClearMoney() {
  money.SetValue(0);
  Cloud::Provider().Storage.Save();
  if (GM::Instance()->gameState == GameState::Zoo) UpdateEnclosureNotifications();
}

void EconomyManager::UpdateMoneyTexts() { UIController::Instance()->MoneyUpdated(); }

void EconomyManager::UpdateEnclosureNotifications() {
  // There may be no airship, and then there is nothing to refresh.
  if (ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship())
    airship->UpdateUpgradeUI();
}

static void SetInteractable(const std::vector<Ref<Button>>& buttons, bool interactable) {
  for (const auto& button : buttons)
    if (button) button->interactable = interactable;
}
void EconomyManager::ShopButtonsInteractible() { SetInteractable(ButtonsToBlockAfterTour, true); }
void EconomyManager::ShopButtonsUninteractible() {
  SetInteractable(ButtonsToBlockAfterTour, false);
}

// ---- tidy numbers

int EconomyManager::NiceRounding(int i, bool isNeedZero) {
  // Small numbers stay exact. The floor of 1 keeps a reward from becoming nothing, unless the
  // caller allows zero; negative numbers are raised to the floor too.
  if (i < 100) return std::max(i, isNeedZero ? 0 : 1);
  // The step grows with the number, and each limit still belongs to the smaller step: 200 uses 25,
  // 201 uses 50.
  const int step = i <= 200     ? 25
                   : i <= 500   ? 50
                   : i <= 1000  ? 100
                   : i <= 2000  ? 250
                   : i <= 10000 ? 500
                                : 1000;
  // Integer division rounds down: 1,990 with step 250 gives 1,750.
  return i / step * step;
}

int EconomyManager::GetRoundingValue(int cost) {
  // The result is the step to round to, not a rounded cost. Below 10 the cost is its own step, so
  // 0 gives 0, which ProcessCostReduction has to catch.
  if (cost < 10) return cost;
  // Ends at the largest power of ten that is not above the cost: 1,000 for 4,700.
  int power = 10;
  while (cost / power >= 10) power *= 10;
  // A first digit of 1 or 2 gets half the step, as a full one would be coarse for it: 2,400 gives
  // 50, 4,700 gives 100.
  const int step = cost / power < 3 ? power / 10 / 2 : power / 10;
  // For 15 the integer division gives 0 and for 50 it gives 1; both become 10.
  return std::max(step, 10);
}

// ---- what follows from the zoo's business

int EconomyManager::GetCrateValue(int index) const {
  // While npsManager is active the value follows the average visit, with at least 5 before
  // rounding, and the index is ignored.
  if (npsManager::IsActive()) {
    const float visit = static_cast<float>(ZooManager::Instance()->GetAverageTourValue());
    return ZooManager::GetNiceRoundedNumber(
        std::max(5.0f, npsManager::Instance()->crateValueMultiplier * visit));
  }
  // at throws for an index outside the list. A negative one turns into a huge size_t and throws as
  // well.
  return crateMinValues.at(static_cast<size_t>(index));
}

int EconomyManager::GetNiceScaledZooTourFraction(float unscaledValue) const {
  const auto visit = static_cast<float>(ZooManager::Instance()->GetAverageTourValue());
  // A visit of 1,234 at 0.5 gives 617, which is rounded down to 600. Results below 1 become 1.
  return NiceRounding(static_cast<int>(std::ceil(visit * unscaledValue)), false);
}

int EconomyManager::GetCoinPackValue(const std::string& coinPackName) const {
  const BoughtTour* tour = BoughtTour::Of(coinPackName);
  // An unknown pack gives 0, which a known one cannot, since the rounding below returns at least
  // 1.
  if (!tour) return 0;
  const auto visit = static_cast<float>(ZooManager::Instance()->GetAverageTourValueForIAP());
  // The pack is worth its visits or its least coins, whichever is more. With factors of 1, 3
  // visits of 1,000 beat a least of 2,500 and give 3,000; at 500 a visit the least wins.
  return NiceRounding(
      std::max(static_cast<int>(GetABTestValue() * tour->visits * visit),
               static_cast<int>(GetABTestValue_Default() * static_cast<float>(tour->leastCoins))),
      false);
}
int EconomyManager::GetSmallSpecialTourValue() const { return GetCoinPackValue("few_coins"); }
int EconomyManager::GetMedSpecialTourValue() const { return GetCoinPackValue("pile_coins"); }
int EconomyManager::GetLargeSpecialTourValue() const { return GetCoinPackValue("mountain_coins"); }

float EconomyManager::GetABTestValue() const {
  const auto test = ABTestManager::Instance();
  // Without support for this test the factor is neutral, whatever the group.
  if (!test->IsSupportType(ABTestManager::FunLabelType::IAP)) return 1;
  const auto level =
      static_cast<float>(ZooAirshipUpgradeManager::Instance()->GetRegularAirshipLevel());
  // Group D shares this range with A and differs from it in GetABTestValue_Default.
  if (test->IsGroup(ABTestManager::GroupA) || test->IsGroup(ABTestManager::GroupD))
    return Helper2D::Map01(level, 0, 25, 1, 1.5f);
  // The lower range is given 1.3 as its end and the upper one 1.3 as its start. Change both
  // together, or the factor jumps between levels 5 and 6.
  if (test->IsGroup(ABTestManager::GroupB))
    return level > 5 ? Helper2D::Map01(level, 6, 25, 1.3f, 1.5f)
                     : Helper2D::Map01(level, 0, 5, 1, 1.3f);
  // The same holds here for 1.4, between levels 10 and 11.
  if (test->IsGroup(ABTestManager::GroupC))
    return level > 10 ? Helper2D::Map01(level, 11, 25, 1.4f, 2)
                      : Helper2D::Map01(level, 0, 10, 1, 1.4f);
  return 1;
}

float EconomyManager::GetABTestValue_Default() const {
  const auto test = ABTestManager::Instance();
  // Lowers only the least coins of a pack: 2,000 become 1,500. What the visits are worth keeps the
  // factor from GetABTestValue.
  const bool cheaper =
      test->IsSupportType(ABTestManager::FunLabelType::IAP) && test->IsGroup(ABTestManager::GroupD);
  return cheaper ? 0.75f : 1;
}

// ---- costs of building

// Groups of players for whom building costs more or less, Savannah to arctic.
constexpr std::array<std::array<float, 5>, 10> kUpgradeCostGroups{{{1, 1, 1, 1, 1},
                                                                   {0.5f, 0.5f, 0.5f, 0.5f, 0.5f},
                                                                   {0.7f, 0.7f, 0.7f, 0.7f, 0.7f},
                                                                   {0.9f, 0.9f, 0.9f, 0.9f, 0.9f},
                                                                   {1, 1, 1, 1, 1},
                                                                   {1.1f, 1.1f, 1.1f, 1.1f, 1.1f},
                                                                   {1.3f, 1.3f, 1.3f, 1.3f, 1.3f},
                                                                   {1.5f, 1.5f, 1.5f, 1.5f, 1.5f},
                                                                   {0.7f, 0.9f, 1.1f, 1.3f, 1.5f},
                                                                   {1.5f, 1.3f, 1.1f, 0.9f, 0.7f}}};

void EconomyManager::FillABTestModifiers() {
  // Worlds outside the test cost what their data says.
  ABTestModifiers.assign(static_cast<size_t>(WorldManager::Instance()->WorldCount()), 1);
  const int group = upgradeCostABGroup().Value();
  // A group outside the table keeps the neutral factors just assigned, and nothing is reported.
  if (group < 0 || group >= static_cast<int>(kUpgradeCostGroups.size())) return;
  const auto& factors = kUpgradeCostGroups[static_cast<size_t>(group)];
  // Column 0 belongs to index 1, so index 0 stays neutral. The second condition stops early when
  // there are fewer worlds than columns.
  for (size_t i = 0; i < factors.size() && i + 1 < ABTestModifiers.size(); ++i)
    ABTestModifiers[i + 1] = factors[i];
  // Groups 0 and 4 have the same factors, but only 4 is reported, so the two can be told apart.
  if (group > 0)
    KaltoNxoAnalytics::onSetGACustomDimension01("UpgradeCostGroup" + std::to_string(group));
}

std::vector<std::string> EconomyManager::GetABTestGroupList() {
  std::vector<std::string> names;
  // The names must match those reported by FillABTestModifiers, and the bound must grow with the
  // table. Group 0 has no name.
  for (int group = 1; group <= 9; ++group)
    names.push_back("UpgradeCostGroup" + std::to_string(group));
  return names;
}

float EconomyManager::GetProgressCostMultiplier(Area area) const {
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  // The world's own factor times that of the test group. The area's number is the index, and at
  // throws if the list is too short or not yet filled.
  return world ? world->progressCostMultiplier * ABTestModifiers.at(static_cast<size_t>(area)) : 1;
}

int EconomyManager::ProcessCostReduction(int cost, Area area) const {
  const WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(area);
  // The step comes from the size of the cost while npsManager is active or when the area has no
  // world; otherwise the world's data sets it.
  const int step =
      npsManager::IsActive() || !world ? GetRoundingValue(cost) : world->costRoundingValue;
  // Prevents a division by zero. The cost then comes back as it was, without the multiplier.
  if (step <= 0) return cost;
  const float steps =
      GetProgressCostMultiplier(area) * static_cast<float>(cost) / static_cast<float>(step);
  // A cost of 1,000 at factor 0.7 and step 50 makes 14 steps, so 700. At least one step is
  // charged: 20 at 0.5 with step 50 rounds to 0 steps and still costs 50.
  return step * std::max(RoundToInt(steps), 1);
}

}  // namespace game
