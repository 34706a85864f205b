#include "game/daily_rewards/LuckyDrawEffect.h"

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/scene/World.h"
#include "game/core/Auto.h"
#include "game/core/Helper2D.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(LuckyDrawEffect, backgroundLightOpen, backgroundLightClose, pointer, backGround, downPanel,
       lightFlashTime, rotateTime, PingPongTime, HideWithAniTime, redundantAngle, StartswingAngle,
       swingAngle, easeType)

void LuckyDrawEffect::OnEnable() {
  Helper2D::SetLocalEulerZ(pointer.get(), 0);  // a turn that was broken off left it askew
  StartRoutine(BackgroundLightAni(lightFlashTime));
}
// A run or another screen came while the wheel flew away: it is gone at once.
void LuckyDrawEffect::OnDisable() {
  if (IsHiding) World::Destroy(object());
}

Routine LuckyDrawEffect::BackgroundLightAni(float flashTime) {
  for (bool on = true;; on = !on) {
    backgroundLightOpen->SetActive(on);
    backgroundLightClose->SetActive(!on);
    co_await Auto::WaitUnscaledTime(flashTime);
  }
}

Routine LuckyDrawEffect::rotating(Ref<Transform> target, int toAngle, Ref<Transform> image) {
  const Easer ease = easeType;
  const float from = std::fmod(ToEuler(target->localRotation()).z + 360, 360.0f);
  const float way = static_cast<float>(toAngle) + redundantAngle - from;
  constexpr float kPeg = 60;  // degrees from one to the next
  int pegs = 0;
  for (float time = 0; time < rotateTime;) {
    time = std::min(time + Clock::unscaledDt(), rotateTime);
    const float turned = way * ease(time / rotateTime);
    Helper2D::SetLocalEulerZ(target.get(), from + turned);
    if (const int passed = static_cast<int>(std::abs(turned) / kPeg); passed != pegs) {
      pegs = passed;
      AudioGlobal::UICounter(4);
    }
    co_await NextFrame();
  }
  AudioGlobal::UIPartyBurst();
  co_await ImagePingPongAni(image);
  co_await Auto::WaitUnscaledTime(0.5f);
}

Routine LuckyDrawEffect::ImagePingPongAni(Ref<Transform> image) {
  constexpr float sizes[] = {1.5f, 1, 1.5f, 1, 1.5f};
  const float phase = PingPongTime / 5;
  for (const float size : sizes)
    for (float time = 0; time < phase; time += Clock::unscaledDt()) {
      if (image)
        image->SetLocalScale(
            glm::mix(image->localScale(), Vec3(size), std::min(1.0f, Clock::unscaledDt() / phase)));
      co_await NextFrame();
    }
}

Routine LuckyDrawEffect::SwingPointer() {
  const Easer ease = easeType;
  constexpr float kWave = 21600;  // degrees: it strikes once each 180
  const Quat rest = pointer->localRotation();
  for (float time = 0; time < rotateTime; time += Clock::unscaledDt()) {
    const float swing = std::abs(std::sin(ease(time / rotateTime) * kWave * kDegToRad));
    Helper2D::SetLocalEulerZ(pointer.get(), StartswingAngle + swingAngle * swing);
    co_await NextFrame();
  }
  co_await Auto::RotateTo(pointer, rest, 0.7f, Ease::CubeInOut);
}

Routine LuckyDrawEffect::HideWithAni(Vec3 target) {
  IsHiding = true;
  backGround->SetActive(false);
  downPanel->SetActive(false);
  const Vec3 from = transform()->position();
  for (float time = 0; time < HideWithAniTime; time += Clock::unscaledDt()) {
    const float gone = time / HideWithAniTime;
    transform()->SetPosition(glm::mix(from, target, gone));
    transform()->SetLocalScale(Vec3(1 - gone));
    co_await NextFrame();
  }
  IsHiding = false;
}

}  // namespace game
