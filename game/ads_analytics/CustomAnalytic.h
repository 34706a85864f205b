#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

struct EventData;

// The publisher's own count of what players do, and that of the service which knows through which
// advertisement a player came. As a component it also counts what is posted on the event bus under
// a CUSTOM_..._ANALYTIC key. Such a message is a CustomAnalyticInformation, or a name with a second
// text, which is the event's label under some keys and its value under others.
class CustomAnalytic : public Component {
  COMPONENT(CustomAnalytic, Component)
 public:
  static void customEvent(const std::string& eventId, const std::string& eventLabel,
                          const std::string& value);
  // Not in the Chinese editions.
  static void CustomEventAppsflyer(const std::string& eventId, const std::string& eventLabel,
                                   const std::string& value);
  static void OnRechargeFail(const std::string& orderId);

 protected:
  void OnCreate() override;

 private:
  void OnReviceAnalytic(const EventData* data);
  void OnReviceCustomAnalytic(const EventData* data);       // name, label
  void OnCustomAnalyticWithValue(const EventData* data);    // name, value
  void OnReviceCustomValueAnalytic(const EventData* data);  // the same, without a name too
  void OnReviceTraderAnalytic(const EventData* data);       // name, animal
  void OnReviceAdvertingAnalytic(const EventData* data);
  void OnReviceShipLevel(const EventData* data);
  void OnReviceRideAnimalAnalytic(const EventData* data);
};

}  // namespace game
