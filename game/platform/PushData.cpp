#include "game/platform/PushData.h"

#include "game/core/EventTimer.h"
#include "game/events/SpecialEventManager.h"
#include "game/platform/PushMessageManager.h"

namespace game {

int64_t PushData::pushTime() const {
  if (_pushType != PushType::SpecialEventEnd) return _time;
  const int end = SpecialEventManager::Instance()->specialEventData.localEndSeconds();
  return end > 0 ? end - EventTimer::GetCurrTimeLocal() - _time : 0;
}

bool PushData::IsValidData() const {
  constexpr int kLastOwnId = 9;
  return !_pushKey.empty() && !_pushDescKey.empty() && pushTime() > 0 &&
         _notificationId > kLastOwnId;
}

void PushData::RegisterSpecialEventPush() const {
  if (IsValidData()) PushMessageManager::Instance()->Notification(*this);
}

}  // namespace game
