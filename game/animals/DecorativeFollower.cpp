#include "game/animals/DecorativeFollower.h"

#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Auto.h"
#include "game/course/EffectsEvent.h"

namespace game {

FIELDS(DecorativeFollower, leaveTime, animationLeaveTrigger, animationResetTrigger, anim,
       leaveEffect)

void DecorativeFollower::AnimalLandedOn() {
  if (IsActive()) {
    leaving_ = StartRoutine(BumpOff());
    return;
  }
  if (anim && !animationResetTrigger.empty()) anim->SetTrigger(animationResetTrigger);
  ObjectPool::Recycle(object());
}

void DecorativeFollower::Play(const std::string& trigger, const char* name) {
  if (trigger.empty())
    Log::Error("{} value is null", name);
  else if (anim)
    anim->SetTrigger(trigger);
}

Routine DecorativeFollower::BumpOff() {
  target = nullptr;
  if (leaveEffect) {
    const Transform* own = leaveEffect->transform();
    SceneObject* effect = ObjectPool::Spawn(
        leaveEffect->object(), transform()->position() + own->position(), own->rotation());
    effect->transform()->SetLocalScale(own->localScale());  // it may have hidden a huge animal
    effect->Get<EffectsEvent>()->TriggerEffect(nullptr);
  }
  Play(animationLeaveTrigger, "animationLeaveTrigger");
  co_await Auto::Wait(leaveTime);
  Play(animationResetTrigger, "animationResetTrigger");
  ObjectPool::Recycle(object());
}

void DecorativeFollower::OnUpdate() {
  AnimalFollower::OnUpdate();
  if ((!target || !target->object()->activeInHierarchy()) && !leaving_.running())
    ObjectPool::Recycle(object());
}

}  // namespace game
