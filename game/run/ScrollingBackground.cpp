#include "game/run/ScrollingBackground.h"

#include "game/core/Helper2D.h"

namespace game {

FIELDS(ScrollingBackground)

void ScrollingBackground::OnLateUpdate() { Helper2D::SetPosY(transform(), 0); }

}  // namespace game
