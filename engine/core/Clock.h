#pragma once
#include <cstdint>

namespace engine {

// The one source of time. It can be set and stepped, so tests play hours in seconds.
class Clock {
 public:
  // Per frame.
  static float dt();  // seconds since the last frame, scaled
  static float unscaledDt();
  static float fixedDt();  // length of a physics step, scaled seconds
  static double time();    // scaled seconds since the start, as of this frame
  static double unscaledTime();
  static double fixedTime();
  static double realtime();  // seconds since the start, read now
  static int64_t frame();
  // How many frames a fast phone would show in the time of this one, never less than one: what
  // counts frames, or does something in each, counts these.
  static float usualFrames();
  static float timeScale();
  static void SetTimeScale(float scale);
  static int targetFrameRate();
  static void SetTargetFrameRate(int rate);

  // Calendar, which any thread may ask for. Microseconds since 1970 UTC, and the minutes that local
  // time is ahead of UTC.
  static int64_t UtcMicros();
  static int64_t UtcSeconds() { return UtcMicros() / 1000000; }
  static int LocalOffsetMinutes();
  static void SetUtc(int64_t seconds);  // from now on it goes on from there
  static void SetLocalOffsetMinutes(int minutes);

  // The loop's side.
  static void Reset(bool stepped);     // stepped: realtime and the calendar follow Advance only
  static void Advance(float seconds);  // begins a frame
  static bool stepped();
  static bool NextFixedStep();  // true while a physics step is due in this frame
};

}  // namespace engine
