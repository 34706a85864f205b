#pragma once
#include <string>
#include <vector>

#include "game/core/online/OnlineTimeDataBase.h"

namespace game {

// Tasks for some days: {"events": [{"event": "ride&400", "rewards":
// "few_coinsx2&hat_frog|badgex5"}]}.
class OnlineMediumEventsData : public OnlineTimeDataBase {
 public:
  struct Event {
    std::string text, taskId;  // "ride&400", "ride"
    int target = 0;
    std::vector<std::string> rewards, replaceRewards;
  };
  static OnlineMediumEventsData Create(const std::string& block);
  std::string Days() const { return startTimeStr + "_" + endTimeStr; }

  std::vector<Event> events;
};

}  // namespace game
