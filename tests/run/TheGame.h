#pragma once
#include <gtest/gtest.h>

#include "engine/app/Input.h"
#include "engine/app/Screen.h"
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
    Screen::SetSize(720, 1280);
    Log::SetQuiet(false);
  }
  static void StartAgain() {  // what was not saved is gone
    World::Reset();
    DataManager::DeleteData();
    World::LoadScene("GameScene");
    Frames(1);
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
