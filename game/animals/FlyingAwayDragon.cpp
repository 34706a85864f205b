#include "game/animals/FlyingAwayDragon.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "game/core/Helper2D.h"
#include "game/run/Player.h"

namespace game {

FIELDS(FlyingAwayDragon, leavingAngleSpeed, goingWildRunSpeed)

void FlyingAwayDragon::Init(Vec3 startPos, float rotation) {
  AnimalThrower::Init(startPos, rotation);
  leavingAngle = {0, 0, 1};
  buckBuildUpCount = 50;  // all hops have their full size
}

void FlyingAwayDragon::TurnOrBuck() {
  BaseTurning();
  if (buckWhenAngry) BuckFunction();
}

void FlyingAwayDragon::EnterGoingWild() {
  AnimalThrower::EnterGoingWild();
  runSpeedModifier = goingWildRunSpeed;
}

void FlyingAwayDragon::ObstacleCrash(Obstacle* obstacle, bool) {
  AnimalThrower::ObstacleCrash(obstacle, false);
}

void FlyingAwayDragon::MoveAnimal(float newSpeed) {
  if (state != AnimalState::ignoreAll) {
    AnimalThrower::MoveAnimal(newSpeed);
    return;
  }
  // It rises ahead of its rider. One that fell behind is gone once it has left the picture: the
  // camera draws back from who crashes, and would meet it there.
  constexpr float kFaster = 1.4f, kSlower = 0.6f, kCamera = -14;  // metres from him
  constexpr float kRoom = 15, kGently = 0.2f;  // nearer, it would fill the picture
  const auto player = Player::Instance();
  const float ahead = transform()->position().z - player->transform()->position().z;
  const Camera* camera = Camera::Main();
  if (ahead <= kCamera && !IsSteed() && camera && !camera->Shows(transform()->position()))
    return RecycleAnimal();
  const float climb = ahead >= kRoom ? 2 : ahead >= 0 ? kGently : 0;
  const Vec3 rises(0, climb, 1);
  leavingAngle = RotateTowards(leavingAngle, rises, leavingAngleSpeed * Clock::dt(), 0);
  Vec3 way = leavingAngle * FlyingSpeed(newSpeed);
  // Who lies there is not overtaken from behind the camera.
  const bool lies = player->state == PlayerState::crashed;
  way.z = ahead < (lies ? kCamera : 0) ? std::min(way.z, lies ? 0 : kSlower * player->Pace())
                                       : std::max(way.z, kFaster * player->Pace());
  transform()->Translate(way * Clock::dt());
  if (model)
    model->SetLocalEulerAngles(
        {-std::atan2(leavingAngle.y, leavingAngle.z) * kRadToDeg, 0, -currentAngle * leanScale});
}

}  // namespace game
