#include "game/screens/CountDownViewBase.h"

#include <utility>

#include "engine/ui/Text.h"
#include "game/core/EventTimer.h"

namespace game {

FIELDS(CountDownViewBase, timeCountDown)

void CountDownViewBase::OnUpdate() {
  const int now = EventTimer::GetCurrTime();
  if (timeCountDown && std::exchange(shownAt_, now) != now) UpdateView();
}

}  // namespace game
