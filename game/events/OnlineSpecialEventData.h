#pragma once
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/events/EventType.h"

namespace game {

// The online block "Special_Event_Data": which seasonal event is on, and when. "event_type" names
// it in any letter case.
class OnlineSpecialEventData : public OnlineTimeDataBase {
 public:
  static OnlineSpecialEventData Create();  // as the publisher has it now
  void UpdateParamByDict(const Json& dictionary) override;
  bool IsValidSpecialEvent(EventType type) const { return IsEnable() && type == eventType; }

  // Stands before what is saved of its missions and gifts: the event's own `year`, or a later one
  // in which it has come back. So all players begin it anew.
  std::string Season(const std::string& year) const;

  EventType eventType = EventType::None;
  bool isHasVideo = false;  // videos are offered within the event
};

}  // namespace game
