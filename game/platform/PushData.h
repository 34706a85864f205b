#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "engine/core/Names.h"
#include "game/Game.h"

namespace game {

// From when the time of a reminder counts: from now, or back from the end of the seasonal event.
NAMED_ENUM(PushType, None, GameUnStart, SpecialEventEnd)

// A reminder that an event brings along in its data.
struct PushData {
  std::string _pushKey;
  int _notificationId = 0;                  // above 9: the game's own have those below
  std::string _pushTitleKey, _pushDescKey;  // terms
  PushType _pushType = PushType::None;
  int64_t _time = 0;  // seconds

  int64_t pushTime() const;  // seconds from now; 0 when there is no such time
  bool IsValidData() const;
  void RegisterSpecialEventPush() const;  // if it is valid
};
RECORD(PushData, _pushKey, _notificationId, _pushTitleKey, _pushDescKey, _pushType, _time)

}  // namespace game
