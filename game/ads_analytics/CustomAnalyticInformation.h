#pragma once
#include <string>

#include "game/core/KaltoEventManager.h"

namespace game {

// An event that others are told of over the event bus, to be counted.
struct CustomAnalyticInformation : EventData {
  static constexpr const char* defaultEventLable = "default";
  CustomAnalyticInformation(std::string id, std::string lable, std::string value)
      : eventID(std::move(id)), eventLable(std::move(lable)), eventValue(std::move(value)) {}
  std::string eventID, eventLable, eventValue;
};

}  // namespace game
