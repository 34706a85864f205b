#include "game/run/Lasso.h"

#include "game/core/Helper2D.h"
#include "game/run/Rope.h"

namespace game {

FIELDS(Lasso, rope)

void Lasso::OnLateUpdate() { Helper2D::SetPosY(transform(), 0); }

}  // namespace game
