#pragma once
#include <string>

namespace game {

// The publisher's own count of what players do.
struct CustomAnalytic {
  static void CustomEventAppsflyer(const std::string& eventId, const std::string& key,
                                   const std::string& value);
  static void customEvent(const std::string& eventId, const std::string& eventLabel,
                          const std::string& value);
};

}  // namespace game
