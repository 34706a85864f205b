#include "game/course/ShakeEvent.h"

#include "engine/core/Log.h"

namespace game {

void ShakeEvent::Start(Transform*) { NotBuilt("ShakeEvent::Start"); }
void ShakeEvent::Update() { shakeFinished = true; }

}  // namespace game
