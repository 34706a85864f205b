#include "game/ads_analytics/OnlineAdvertLogicData.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Localisation.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"

namespace game {

static constexpr const char* kVideoTimer = "video_inter_interval_time";

// ---- reading

bool OnlineAdvertLogicItemData::IsEnable() const {
  return isOpen && (region == "global" || (region == "china" && Localisation::code() == "zh-CN"));
}

// What a rule calls its numbers.
struct AdvertLogicNames {
  const char *first, *otherFirst = "", *second = "";
};
static const AdvertLogicNames* NamesIn(AdvertLogicType type) {
  static const std::map<AdvertLogicType, AdvertLogicNames> names = {
      {AdvertLogicType::open_business, {"max_time"}},
      {AdvertLogicType::revive, {"score"}},
      {AdvertLogicType::double_presents, {"base_coins", "base_presents", "times"}},
      {AdvertLogicType::double_coins, {"base_coins", "base_presents", "times"}},
      {AdvertLogicType::new_user, {"game_count", "", "game_duration"}},
      {AdvertLogicType::video_inter_interval, {"interval_time"}}};
  const auto found = names.find(type);
  return found == names.end() ? nullptr : &found->second;
}

void OnlineAdvertLogicData::Init() {
  _itemsDict.clear();
  const Json block = OnlineDataBase::Parse(OnlineParameter::GetAdvertLogicData());
  for (const auto& [name, rule] : block.items()) {
    const auto type = Parse<AdvertLogicType>(name);
    const AdvertLogicNames* names = type ? NamesIn(*type) : nullptr;
    if (!names || !rule.is_object()) continue;
    const auto text = [&](const char* key) { return TextOf(rule, key); };
    const char* first = rule.contains(names->first) ? names->first : names->otherFirst;
    OnlineAdvertLogicItemData item;
    item.isOpen = text("open") == "on";
    item.region = text("region");
    item.firstIntValue = KaltoNumbersUtils::ToInt(text(first));
    item.secondIntValue = KaltoNumbersUtils::ToInt(text(names->second));
    _itemsDict.emplace(*type, item);
  }
}

const OnlineAdvertLogicItemData* OnlineAdvertLogicData::Rule(AdvertLogicType type) const {
  const auto found = _itemsDict.find(type);
  return found != _itemsDict.end() && found->second.IsEnable() ? &found->second : nullptr;
}
bool OnlineAdvertLogicData::IsEnableType(AdvertLogicType type) const { return Rule(type); }
int OnlineAdvertLogicData::GetFirstIntValue(AdvertLogicType type, int defaultValue) const {
  const auto* rule = Rule(type);
  return rule ? rule->firstIntValue : defaultValue;
}
int OnlineAdvertLogicData::GetSecondIntValue(AdvertLogicType type, int defaultValue) const {
  const auto* rule = Rule(type);
  return rule ? rule->secondIntValue : defaultValue;
}
int OnlineAdvertLogicData::GetThirdInValue(AdvertLogicType type, int defaultValue) const {
  const auto* rule = Rule(type);
  return rule ? rule->thirdIntValue : defaultValue;
}

// ---- what the game asks

int OnlineAdvertLogicData::GetMaxOpenBusinessValue(int defaultValue) const {
  return GetFirstIntValue(AdvertLogicType::open_business, defaultValue);
}
int OnlineAdvertLogicData::GetReviveScore(int defaultValue) const {
  return GetFirstIntValue(AdvertLogicType::revive, defaultValue);
}

static int ExtraTimes(AdvertLogicType type) {
  const auto ads = AdManager::Instance();
  return ads->IsCanAddMultiple(type) ? ads->GetAddMultiples(type) : 0;
}
int OnlineAdvertLogicData::GetOpenBusinessTimes() const {
  return 2 + ExtraTimes(AdvertLogicType::open_business);
}
// A rule that forgot its number must not take anything away: less than double counts as double.
int OnlineAdvertLogicData::GetCoinTimes() const {
  return std::max(GetSecondIntValue(AdvertLogicType::double_coins, 2), 2) +
         ExtraTimes(AdvertLogicType::double_coins);
}
int OnlineAdvertLogicData::GetPresentsTimes() const {
  return std::max(GetSecondIntValue(AdvertLogicType::double_presents, 2), 2);
}
bool OnlineAdvertLogicData::IsTriggerDoubleCoins() const {
  const int enough = GetFirstIntValue(AdvertLogicType::double_coins, 0);
  return enough > 0 && enough < AdManager::Instance()->EachRunMoney();
}
bool OnlineAdvertLogicData::IsTriggerDoublePresents(int value) const {
  const int enough = GetFirstIntValue(AdvertLogicType::double_presents, 0);
  return enough > 0 && value >= enough;
}

void OnlineAdvertLogicData::StartVideoInterInterval() { EventTimer::StartEventTimer(kVideoTimer); }
bool OnlineAdvertLogicData::CheckVideoInterInterval() const {
  constexpr int kUsually = 60;  // seconds
  return EventTimer::TimeSinceEvent(kVideoTimer) >=
         GetFirstIntValue(AdvertLogicType::video_inter_interval, kUsually);
}

}  // namespace game
