#include "game/store/subscriptions/SubscribeFunctionSwitch.h"

#include <nlohmann/json.hpp>

#include "engine/core/Localisation.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/store/SubscribeManager.h"

namespace game {
namespace {

const Json& Member(const Json& data, const char* key) {
  static const Json none;
  const auto it = data.find(key);
  return it == data.end() ? none : *it;
}
const SubscribeFunctionSwitch& Current() {
  return SubscribeManager::Instance()->subscribeFunctionSwitch;
}

}  // namespace

SwitchData::SwitchData(const Json& data) {
  if (!data.is_object()) return;
  IsOpen = TextOf(Member(data, "open")) == "on";
  if (data.contains("region")) Region = TextOf(data["region"]);
}
bool SwitchData::IsEnable() const {
  return IsOpen && (Region == "global" || (Region == "china" && Localisation::code() == "zh-CN"));
}

SubscribeFunctionSwitch::SubscribeFunctionSwitch(const std::string& data) {
  const Json block = OnlineDataBase::Parse(data);
  if (!block.is_object()) return;
  subscribeEnableData = SwitchData(Member(block, "subscribe"));
  subscribeNewUiEnableData = SwitchData(Member(block, "subscribeNewUi"));
  subscribeUISwitchEnableData = SwitchData(Member(block, "switch_ui"));
  const Json& links = Member(block, "deeplink");
  if (!links.is_array()) return;
  for (const Json& link : links)
    if (link.is_object() && link.contains("deeplink_id"))
      deepLinkDict.try_emplace(TextOf(link["deeplink_id"]), link);
}

bool SubscribeFunctionSwitch::IsSupportSubscribe() {
  return FeatureDifferencesManager::Instance()->IsSupportSubscribe() &&
         Current().subscribeEnableData.IsEnable();
}
bool SubscribeFunctionSwitch::IsOpenSubscribeNewUI() {
  return IsSupportSubscribe() && Current().subscribeNewUiEnableData.IsEnable();
}
bool SubscribeFunctionSwitch::IsOpenSwitchSubscribeUI() {
  return IsSupportSubscribe() && Current().subscribeUISwitchEnableData.IsEnable();
}
bool SubscribeFunctionSwitch::IsEnableDeeplink(const std::string& subscribeId) {
  const auto link = Current().deepLinkDict.find(subscribeId);
  return IsSupportSubscribe() && link != Current().deepLinkDict.end() && link->second.IsEnable();
}

}  // namespace game
