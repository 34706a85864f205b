#pragma once
#include <gtest/gtest.h>

#include "engine/app/SettingsStore.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "game/core/save/DataManager.h"
#include "tests/Afresh.h"
#include "tests/Lessons.h"

namespace game {

// The game's scene for a new player, before anybody enters the zoo.
class GameFixture : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Load();
  }
  void TearDown() override {
    startsAt = 0;
    World::Reset();
    Log::SetQuiet(false);
  }
  static void Load() {  // also: the game is started again
    World::Reset();
    DataManager::DeleteData();  // what was not saved is gone
    ResetClock();
    if (startsAt) Clock::SetUtc(startsAt);
    Random::Seed(3);
    Log::SetQuiet(true);
    Log::Clear();
    World::LoadScene("GameScene");
    World::RunFrame(0);
    World::Destroy(World::Find("Managers/Start"));
    EndLessons();
    Pass(0.1f);
  }
  inline static int64_t startsAt = 0;  // second of UTC; 0: on the usual day
  static void Pass(float seconds) {
    for (int i = 0; i < RoundToInt(seconds * 60); ++i) World::RunFrame(1.0f / 60);
  }
};

}  // namespace game
