#include "game/run/CameraCalls.h"

#include "game/course/EffectsEvent.h"

namespace game {

FIELDS(CameraCalls)

void CameraCalls::OnRendered(Camera*) { EffectsEvent::ProcessPendingEffects(); }

}  // namespace game
