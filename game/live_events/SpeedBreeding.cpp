/*
 * Puts a given progress on a slider and the time left beside it.
 */
#include "game/live_events/SpeedBreeding.h"

namespace game {

FIELDS(SpeedBreeding, filler, time)

void SpeedBreeding::Show(float progress, const std::string& left) {
  filler->SetValue(progress);
  time->SetText(left);
}

}  // namespace game
