#pragma once
#include <string>

namespace game {

// An event that others are told of over the event bus, to be counted.
struct CustomAnalyticInformation {
  static constexpr const char* defaultEventLable = "default";
  std::string eventID, eventLable, eventValue;
};

}  // namespace game
