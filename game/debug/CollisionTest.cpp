#include "game/debug/CollisionTest.h"

#include "engine/app/Input.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/Transform.h"

namespace game {

FIELDS(CollisionTest)
FIELDS(CollisionTestMover, defaultVec3)

void CollisionTest::OnTriggerEnter(Collider*) { Log::Info("TRIGGER ENTER"); }
void CollisionTest::OnTriggerStay(Collider*) { Log::Info("TRIGGER STAY"); }

void CollisionTestMover::OnUpdate() {
  const int way = int{Input::KeyHeld("Right")} - int{Input::KeyHeld("Left")};
  transform()->SetPosition(transform()->position() +
                           defaultVec3 * (static_cast<float>(way) * Clock::dt()));
}

}  // namespace game
