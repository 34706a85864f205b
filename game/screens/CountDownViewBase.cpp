/*
 * Calls UpdateView every frame, provided a countdown text is set.
 */
#include "game/screens/CountDownViewBase.h"

#include "engine/ui/Text.h"

namespace game {

FIELDS(CountDownViewBase, timeCountDown)

void CountDownViewBase::OnUpdate() {
  if (timeCountDown) UpdateView();
}

}  // namespace game
