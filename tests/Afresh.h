#pragma once
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"

// What each test begins with: an empty world at time 0, templates read anew, a quiet and empty log.
inline void StartAfresh() {
  engine::World::Reset();
  engine::Templates::DropAll();
  engine::Clock::Reset(true);
  engine::Log::Clear();
  engine::Log::SetQuiet(true);
}
