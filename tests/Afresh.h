#pragma once
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "engine/ui/UiEvents.h"

// Time 0 of a day without anything special, wherever and whenever the tests run: events and offers
// come and go with the season and with the days of the week.
inline void ResetClock() {
  engine::Clock::Reset(true);
  engine::Clock::SetLocalOffsetMinutes(0);
  engine::Clock::SetUtc(1804150800);  // Thursday, the 4th of March 2027, 9:00
}

inline void Frames(int count, float seconds = 1.0f / 60) {
  for (int i = 0; i < count; ++i) engine::World::RunFrame(seconds);
}
// Plays on until it has come true; false when that took too long.
template <class F>
bool Within(float seconds, F condition) {
  for (int i = 0; i < static_cast<int>(seconds * 60) && !condition(); ++i) Frames(1);
  return condition();
}

// What each test begins with: an empty world at time 0, templates read anew, touches heard, a quiet
// and empty log.
inline void StartAfresh() {
  engine::World::Reset();
  engine::Templates::DropAll();
  engine::UiEvents::SetEnabled(true);
  ResetClock();
  engine::Log::Clear();
  engine::Log::SetQuiet(true);
}
