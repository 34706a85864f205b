#pragma once
#include <gtest/gtest.h>

#include "engine/app/Input.h"
#include "engine/app/SettingsStore.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/scene/World.h"
#include "engine/ui/UiEvents.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/save/DataManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "tests/Afresh.h"
#include "tests/Lessons.h"

namespace game {

// The whole game, from its first frame on.
class TheGame : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    DataManager::DeleteData();
    SaveLessonsDone();
    ResetClock();
    Random::Seed(3);
    Input::Clear();
    World::Reset();
    Log::SetQuiet(true);
    Log::Clear();
    World::LoadScene("GameScene");
    Frames(1);
    gm = GM::Instance();
    UiEvents::SetEnabled(true);
  }
  void TearDown() override {
    World::Reset();
    Log::SetQuiet(false);
  }
  static void Frames(int count) {
    for (int i = 0; i < count; ++i) World::RunFrame(1.0f / 60);
  }
  // False when it has not come true within that time.
  template <class F>
  static bool Within(float seconds, F condition) {
    for (int i = 0; i < static_cast<int>(seconds * 60) && !condition(); ++i) Frames(1);
    return condition();
  }
  static bool InZoo() {
    const ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
    return GM::Instance()->gameState == GameState::Zoo && airship &&
           airship->currentState == ZooAirshipState::INTERACTABLE;
  }
  static bool Riding() {
    return GM::Instance()->gameState == GameState::Game &&
           Player::Instance()->state == PlayerState::riding &&
           Player::Instance()->transform()->position().z > 20;
  }

  Ref<GM> gm;
};

}  // namespace game
