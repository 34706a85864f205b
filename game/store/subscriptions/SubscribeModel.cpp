/*
 * Turns the subscription tables into models and answers questions about their benefits, texts and
 * remaining time. ReadSubscriptions builds a model from each enabled row, and the constructor
 * gathers the row's benefit columns into subscribeAddDict. The benefit queries then look there,
 * not in the columns. The period itself is saved outside the tables, under names made from
 * subscribeId.
 */
#include "game/store/subscriptions/SubscribeModel.h"

#include <algorithm>

#include "engine/core/Localisation.h"
#include "game/core/EventTimer.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/Table.h"
#include "game/core/economy/EconomyManager.h"
#include "game/progression/npsManager.h"

namespace game {
namespace {

constexpr const char *kSubscriptions = "Kalto/Config/Subscribe",
                     *kRewardItems = "Kalto/Config/SubscribeRewardItemData";

using Plus = SubscribePlusType;
// Ties each benefit to its column. The table check and the constructor both walk this list, so a
// new column has no effect until it stands here. Its order is also the order of subscribeAddDict,
// and so of ShownBenefits.
constexpr std::pair<Plus, SubscribeRow::Benefit SubscribeRow::*> kBenefits[] = {
    {Plus::CoinPackage, &SubscribeRow::CoinPackage},
    {Plus::UpgradeMapCost, &SubscribeRow::UpgradeMapCost},
    {Plus::UpgradeEnclosureCost, &SubscribeRow::UpgradeEnclosureCost},
    {Plus::TicketCostOnCruise, &SubscribeRow::TicketCostOnCruise},
    {Plus::RareAnimalRadio, &SubscribeRow::RareAnimalRadio},
    {Plus::CatureAnimalTime, &SubscribeRow::CatureAnimalTime},
    {Plus::AddBreedingItem, &SubscribeRow::AddBreedingItem},
    {Plus::ReviveEveryGame, &SubscribeRow::ReviveEveryGame},
    {Plus::NoWaitRefreshMission, &SubscribeRow::NoWaitRefreshMission},
    {Plus::TicketCostRadio, &SubscribeRow::TicketCostRadio}};

// Splits a cell into its way of adding and its amount: "Replace|50" gives Replace and the number
// 50. With fewer than two parts the defaults stay, and an unknown first word leaves the default
// addType.
SubscribeAddModel ReadBenefit(Plus type, const SubscribeRow::Benefit& cell) {
  SubscribeAddModel add;
  if (cell.size() < 2) return add;
  if (const auto how = engine::Parse<SubscribeAddType>(cell[0])) add.addType = *how;
  // Coins are given by the name of a pack, as in "Combine|few_coins". The name is kept as text and
  // GetCoinPackValue asks the economy for the amount, so GetAddValueByType doesn't tell the coins.
  if (type == Plus::CoinPackage)
    add.strValue = cell[1];
  else
    add.value = KaltoNumbersUtils::ToInt(cell[1]);
  return add;
}

[[maybe_unused]] const bool itemsChecked = CheckTable<SubscribeRewardItemData>(kRewardItems);
[[maybe_unused]] const bool subscriptionsChecked =
    CheckTable<SubscribeRow>(kSubscriptions, [](const SubscribeRow& row, const ReadContext& place) {
      // An empty cell is fine and means that the subscription lacks this benefit. "Combine" alone
      // is reported for its missing part, and "Replace|0" because it would change nothing.
      for (const auto& [type, cell] : kBenefits)
        if (const auto& parts = row.*cell;
            !parts.empty() && (parts.size() != 2 || !engine::Parse<SubscribeAddType>(parts[0])))
          place.Error(ToString(type) + " wants \"Replace\" or \"Combine\", \"|\" and what it adds");
        else if (!parts.empty() && parts[1] == "0")
          place.Error(ToString(type) + " adds nothing");
    });

}  // namespace

// The base is copied first, so subscribeId is ready when the names below are put together. These
// names lead to the saved period: if they or the id change, a period that is already saved is no
// longer found.
SubscribeModel::SubscribeModel(const SubscribeRow& row)
    : SubscribeRow(row),
      expitessTimeS(subscribeId + "_Subscribe_expiresTimeS", PersistenceType::Latest),
      purchaseDateMs(subscribeId + "_Subscribe_purchaseDateMsS", PersistenceType::Latest),
      timerKey(subscribeId + "_subscribe_timer") {
  for (const auto& [type, cell] : kBenefits)
    if (!(row.*cell).empty()) subscribeAddDict.emplace_back(type, ReadBenefit(type, row.*cell));
}

// ---- benefits

const SubscribeAddModel* SubscribeModel::Find(SubscribePlusType type) const {
  // The pointer leads into subscribeAddDict and holds only as long as that list isn't changed.
  for (const auto& [kind, add] : subscribeAddDict)
    if (kind == type) return &add;
  return nullptr;
}
bool SubscribeModel::IsAddType(SubscribePlusType type, SubscribeAddType addType) const {
  const SubscribeAddModel* add = Find(type);
  return add && add->addType == addType;
}
int SubscribeModel::GetAddValueByType(SubscribePlusType type) const {
  const SubscribeAddModel* add = Find(type);
  return add ? add->value : 0;
}
int SubscribeModel::GetCoinPackValue() const {
  const SubscribeAddModel* add = Find(SubscribePlusType::CoinPackage);
  return add ? EconomyManager::Instance()->GetCoinPackValue(add->strValue) : 0;
}

// Works on a copy: rewardItemDatas keeps the items that are left out here.
std::vector<SubscribeRewardItemData> SubscribeModel::ShownItems() const {
  std::vector<SubscribeRewardItemData> items = rewardItemDatas;
  if (npsManager::IsActive()) std::erase_if(items, [](const auto& i) { return i.notWithNodes; });
  return items;
}
// Only the display loses the two upgrade costs. They stay in subscribeAddDict, so IsAddType and
// GetAddValueByType still find them.
std::vector<std::pair<SubscribePlusType, SubscribeAddModel>> SubscribeModel::ShownBenefits() const {
  auto benefits = subscribeAddDict;
  if (npsManager::IsActive())
    std::erase_if(benefits, [](const auto& benefit) {
      return benefit.first == Plus::UpgradeMapCost || benefit.first == Plus::UpgradeEnclosureCost;
    });
  return benefits;
}

std::string SubscribeModel::Describe(const std::string& price) const {
  std::string all = FormatTerm(descKey, {price, Localisation::GroupedNumber(GetCoinPackValue())});
  // The note's parameter is itself a term, so it is translated before it is put into the sentence.
  if (EconomyManager::Instance()->IsUnlockEpicAnimalById(baseAnimalId))
    all += "\n" + FormatTerm("purchaseOwned", {Localisation::Term(subscribeNoteParamDesc)});
  return all;
}

// With a period of 604800 seconds and a timer at 600000, 4800 are left. Fractions of a second are
// cut off.
int SubscribeModel::SecondsLeft() const {
  return static_cast<int>(expitessTimeS.Value() - EventTimer::TimeSinceEvent(timerKey));
}

// ---- the tables

std::vector<SubscribeModel> ReadSubscriptions() {
  const auto items = ReadTable<SubscribeRewardItemData>(kRewardItems);
  std::vector<SubscribeModel> all;
  for (const SubscribeRow& row : ReadTable<SubscribeRow>(kSubscriptions)) {
    if (!row.enable) continue;
    // The reference holds only until the next emplace_back, which may move the models, so the
    // items are added within the same round.
    SubscribeModel& model = all.emplace_back(row);
    // Subscriptions with the same rewardType each get their own copy of the items, in the order of
    // the table.
    std::copy_if(items.begin(), items.end(), std::back_inserter(model.rewardItemDatas),
                 [&](const auto& item) { return item.rewardType == model.rewardType; });
  }
  // Rows with the same index keep their order from the table.
  std::stable_sort(all.begin(), all.end(),
                   [](const auto& a, const auto& b) { return a.index < b.index; });
  return all;
}

}  // namespace game
