#include "engine/core/Clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>
#include <mutex>

namespace engine {
namespace {
using Steady = std::chrono::steady_clock;

struct State {
  Steady::time_point start = Steady::now();
  double time = 0, unscaled = 0, fixed = 0;
  float dt = 0, unscaledDt = 0, scale = 1;
  int64_t frame = 0;
  int rate = 60;
  bool stepped = false;
  bool calendarSet = false, offsetSet = false;
  int64_t calendarAtSet = 0;  // microseconds
  double realAtSet = 0;
  int offsetMinutes = 0;
};
State s;
// Other threads ask for the calendar too: held while what it is made of changes.
std::mutex calendar;
constexpr double kFixedStep = 0.02;

int64_t SystemMicros() {
  return std::chrono::duration_cast<std::chrono::microseconds>(
             std::chrono::system_clock::now().time_since_epoch())
      .count();
}
}  // namespace

float Clock::dt() { return s.dt; }
float Clock::unscaledDt() { return s.unscaledDt; }
float Clock::fixedDt() { return static_cast<float>(kFixedStep); }
double Clock::time() { return s.time; }
double Clock::unscaledTime() { return s.unscaled; }
double Clock::fixedTime() { return s.fixed; }
double Clock::realtime() {
  return s.stepped ? s.unscaled : std::chrono::duration<double>(Steady::now() - s.start).count();
}
int64_t Clock::frame() { return s.frame; }
float Clock::usualFrames() { return std::max(1.0f, s.unscaledDt * 60); }
float Clock::timeScale() { return s.scale; }
void Clock::SetTimeScale(float scale) { s.scale = std::max(0.0f, scale); }
int Clock::targetFrameRate() { return s.rate; }
void Clock::SetTargetFrameRate(int rate) { s.rate = std::clamp(rate, 1, 240); }

int64_t Clock::UtcMicros() {
  const std::lock_guard lock(calendar);
  if (!s.calendarSet) return SystemMicros();
  return s.calendarAtSet + static_cast<int64_t>((realtime() - s.realAtSet) * 1e6);
}
int Clock::LocalOffsetMinutes() {
  if (s.offsetSet) return s.offsetMinutes;
  const std::time_t now = UtcSeconds();
  std::tm local{};
  localtime_r(&now, &local);
  return static_cast<int>(local.tm_gmtoff / 60);
}
void Clock::SetUtc(int64_t seconds) {
  const std::lock_guard lock(calendar);
  s.calendarSet = true;
  s.calendarAtSet = seconds * 1000000;
  s.realAtSet = realtime();
}
void Clock::SetLocalOffsetMinutes(int minutes) {
  s.offsetSet = true;
  s.offsetMinutes = minutes;
}

void Clock::Reset(bool stepped) {
  {
    const std::lock_guard lock(calendar);
    s = State{};
    s.stepped = stepped;
  }
  if (stepped) SetUtc(SystemMicros() / 1000000);
}
void Clock::Advance(float seconds) {
  ++s.frame;
  s.unscaledDt = seconds;
  s.dt = seconds * s.scale;
  s.time += s.dt;
  const std::lock_guard lock(calendar);
  s.unscaled += seconds;
}
bool Clock::stepped() { return s.stepped; }
bool Clock::NextFixedStep() {
  if (s.fixed + kFixedStep > s.time + 1e-9) return false;
  s.fixed += kFixedStep;
  return true;
}

}  // namespace engine
