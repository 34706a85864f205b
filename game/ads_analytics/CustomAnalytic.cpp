/*
 * Takes messages off the event bus and hands them to KaltoNxoAnalytics as an event id with a JSON
 * object of one pair. OnCreate binds each key to a handler, and the handler decides whether a
 * message's second text becomes the label or the value. Messages of an unexpected type are dropped
 * without a word, except for rides, which log an error. The static methods can be called directly
 * and need no component.
 */
#include "game/ads_analytics/CustomAnalytic.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <optional>

#include "engine/core/Log.h"
#include "game/ads_analytics/AdvertingAnalyticConstants.h"
#include "game/ads_analytics/CustomAnalyticInformation.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/ZooAnalyticConstants.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/platform/KaltoNxoAnalytics.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(CustomAnalytic)

namespace {

constexpr const char* kDefault = CustomAnalyticInformation::defaultEventLable;

// A message's name and the text behind it.
struct NameAndText {
  // A null or foreign message leaves everything unset, since dynamic_cast gives null for both. A
  // second value that is not a text sets hasSecond but leaves text unset, which lets a handler
  // tell it from no second value at all.
  explicit NameAndText(const EventData* data) {
    const auto* any = dynamic_cast<const KaltoAny<std::string>*>(data);
    if (!any) return;
    name = any->Value;
    hasSecond = any->Value2 != nullptr;
    if (const auto* second = dynamic_cast<const KaltoAny<std::string>*>(any->Value2.get()))
      text = second->Value;
  }
  std::optional<std::string> name, text;
  bool hasSecond = false;  // of any kind
  bool isNamed() const { return name && !name->empty(); }
};

// The label becomes the key: "default" and "1" give {"default":"1"}.
Json OnePair(const std::string& label, const std::string& value) {
  Json pair = Json::object();
  pair[label] = value;
  return pair;
}

}  // namespace

void CustomAnalytic::customEvent(const std::string& eventId, const std::string& eventLabel,
                                 const std::string& value) {
  KaltoNxoAnalytics::customEvent(eventId, OnePair(eventLabel, value));
}
void CustomAnalytic::CustomEventAppsflyer(const std::string& eventId, const std::string& eventLabel,
                                          const std::string& value) {
  // An event without an id is dropped here, whereas customEvent passes on whatever it is given.
  if (KaltoLocalization::IsChinaChannel() || eventId.empty()) return;
  KaltoNxoAnalytics::customEventAppsflyer(eventId, OnePair(eventLabel, value));
}
void CustomAnalytic::OnRechargeFail(const std::string& orderId) {
  KaltoNxoAnalytics::onRechargeFail(orderId);
}

void CustomAnalytic::OnCreate() {
  using Key = KaltoEventKey;
  using Self = CustomAnalytic;
  // A new key needs a row here, or its messages are not counted. Choose the handler by the
  // message's shape: the same two texts yield different pairs under different handlers.
  const std::pair<const char*, void (Self::*)(const EventData*)> listened[] = {
      {Key::CUSTOM_SOCIAL_DETAILED_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_MISSION_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_GET_GAMECOINS_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_STARTRUN_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_CNY_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_LEVEL_BUY_IAP_ANALYTIC, &Self::OnReviceAnalytic},
      {Key::CUSTOM_GAMEDIALOG_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_FAVOUR_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_IAP_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_SOCIAL_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_USER_HABIT_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_HOME_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_GUIDE_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_RESULT_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_TRADER_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_GIFT_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_CHINA_HOME_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_RESOURCE_ANALYTIC, &Self::OnReviceCustomAnalytic},
      {Key::CUSTOM_BIRTH_ANALYTIC, &Self::OnCustomAnalyticWithValue},
      {Key::CUSTOM_HAT_ANALYTIC, &Self::OnReviceCustomValueAnalytic},
      {Key::CUSTOM_TRADER_ANIMAL_ANALYTIC, &Self::OnReviceTraderAnalytic},
      {Key::CUSTOM_ADVERTING_ANALYTIC, &Self::OnReviceAdvertingAnalytic},
      {Key::CUSTOM_MAP_PROGRESS_ANALYTIC, &Self::OnReviceShipLevel},
      {Key::CUSTOM_ZOO_RIDE_ANALYTIC, &Self::OnReviceRideAnimalAnalytic}};
  for (const auto& [key, handler] : listened)
    KaltoEventManager::Instance()->Register(key, this, handler);
}

void CustomAnalytic::OnReviceAnalytic(const EventData* data) {
  const auto* information = dynamic_cast<const CustomAnalyticInformation*>(data);
  // The information may be the message itself or sit wrapped in a KaltoAny. The pointer leads into
  // the message, so it must not be kept after the handler returns.
  if (const auto* any = dynamic_cast<const KaltoAny<CustomAnalyticInformation>*>(data))
    information = &any->Value;
  if (information)
    customEvent(information->eventID, information->eventLable, information->eventValue);
}

void CustomAnalytic::OnReviceCustomAnalytic(const EventData* data) {
  const NameAndText told(data);
  // "Gift" with the text "open" is sent as {"open":"1"}, and without a text as {"default":"1"}.
  if (told.isNamed()) customEvent(*told.name, told.text.value_or(kDefault), "1");
}
void CustomAnalytic::OnCustomAnalyticWithValue(const EventData* data) {
  const NameAndText told(data);
  // The text is the value here: "Gift" with "open" is sent as {"default":"open"}, and "1" stands
  // in when there is no text.
  if (told.isNamed()) customEvent(*told.name, kDefault, told.text.value_or("1"));
}
void CustomAnalytic::OnReviceCustomValueAnalytic(const EventData* data) {
  const NameAndText told(data);
  // With a second value of any kind the event goes out even if its name is empty, and a second
  // value that is not a text is sent as an empty one. Without a second value the name must not be
  // empty, and the value is "1".
  if (told.name && told.hasSecond)
    customEvent(*told.name, kDefault, told.text.value_or(""));
  else if (told.isNamed())
    customEvent(*told.name, kDefault, "1");
}
void CustomAnalytic::OnReviceTraderAnalytic(const EventData* data) {
  const NameAndText told(data);
  const std::string animal = told.text.value_or("");
  // A missing or empty animal is still counted, under a value that makes the gap visible in the
  // reports.
  if (told.isNamed()) customEvent(*told.name, kDefault, animal.empty() ? "Data Error !" : animal);
}
void CustomAnalytic::OnReviceAdvertingAnalytic(const EventData* data) {
  const NameAndText told(data);
  // The label splits the count by progress: "0" on the first level, "1" beyond it.
  if (told.isNamed() && *told.name != AdvertingAnalyticConstants::ADVERT_SHOW_VIDEO)
    customEvent(*told.name, CustomAnalyticUtils::getShipLevelKey(), "1");
}

void CustomAnalytic::OnReviceShipLevel(const EventData* data) {
  const auto* level = dynamic_cast<const KaltoAny<int>*>(data);
  if (!level) return;
  // Reaching level 5 sets the player's level to 5, completes "Level4" and begins "Level5". The
  // names must be built alike, so that a mission is completed under the name it was begun with.
  KaltoNxoAnalytics::setPlayerLevel(level->Value);
  KaltoNxoAnalytics::missionCompleted(fmt::format("Level{0}", level->Value - 1));
  KaltoNxoAnalytics::missionBegin(fmt::format("Level{0}", level->Value));
}

void CustomAnalytic::OnReviceRideAnimalAnalytic(const EventData* data) {
  const auto* ridden = dynamic_cast<const KaltoAny<AnimalVariantMetaBase*>*>(data);
  // Both a message of another type and a null animal end here, before the pointer is used.
  if (!ridden || !ridden->Value) {
    Log::Error("Event data is null");
    return;
  }
  std::string animal = ridden->Value->id;
  // When the second value is true, the id loses its last character before it goes into the text:
  // "lion1" becomes "lion". Just one character is cut, whatever it is. A missing second value
  // counts as false and the full id is sent.
  if (EventDataUtils::GetValue(ridden->Value2.get(), false))  // any of its kind
    animal = FormatText(ZooAnalyticConstants::RIDE_ALL_KEY2,
                        {animal.substr(0, animal.empty() ? 0 : animal.size() - 1)});
  // The label is empty, so the animal is sent under an empty JSON key.
  customEvent(ZooAnalyticConstants::RIDE_KEY3, "", animal);
}

}  // namespace game
