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
#include "game/animals/Animal.h"
#include "game/core/AssetBundleMeta.h"
#include "game/core/TimeManager.h"
#include "game/course/LevelSpawner.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/UIController.h"

namespace game {
namespace {

// The whole game, from its first frame on.
class TheGame : public testing::Test {
 protected:
  void SetUp() override {
    SettingsStore::Open("");
    SettingsStore::DeleteAll();
    Clock::Reset(true);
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

TEST_F(TheGame, LeadsFromTheZooIntoARunAndBack) {
  ASSERT_TRUE(Within(5, InZoo));
  const int before = gm->TotalGameCount();
  for (int run = 1; run <= 2; ++run) {
    gm->TransitionZooToGame();
    gm->TransitionZooToGame();  // an impatient second press
    ASSERT_TRUE(Within(10, Riding)) << run;
    EXPECT_EQ(gm->TotalGameCount(), before + run);
    EXPECT_FALSE(ZooAirshipManager::Instance()->GetAirship());
    EXPECT_FALSE(UIController::Instance()->screenWipe->object()->activeInHierarchy());
    gm->Pause();
    gm->TransitionGameToZoo();
    ASSERT_TRUE(Within(10, InZoo)) << run;
    EXPECT_EQ(Clock::timeScale(), 1);
    EXPECT_FALSE(LevelSpawner::Instance()->currentWorld);
  }
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
}

TEST_F(TheGame, BringsThePlayerHomeWhenAWorldIsMissing) {
  ASSERT_TRUE(Within(5, InZoo));
  CloudInt& world = WorldManager::Instance()->SelectedWorldRegular();
  const int chosen = world.Value();
  world.SetValue(static_cast<int>(Area::greatwall));  // comes by download
  gm->TransitionZooToGame();
  AssetBundleStatus& download =
      WorldManager::Instance()->GetWorldMetaByArea(Area::greatwall)->assetBundleMeta->status;
  ASSERT_TRUE(Within(10, [&] { return download == AssetBundleStatus::Downloading; }));
  download = AssetBundleStatus::Unloaded;  // the player gives it up
  EXPECT_TRUE(Within(15, InZoo));
  Frames(60);
  EXPECT_FALSE(UIController::Instance()->screenWipe->object()->activeInHierarchy());
  world.SetValue(chosen);
}

TEST_F(TheGame, PausesOnceAndCountsBackIn) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  // Two fingers leave the pause button in the same frame.
  const Vec2 corner(static_cast<float>(Screen::width()) - 70,
                    static_cast<float>(Screen::height()) - 70);
  for (int finger : {0, 1}) Input::Feed(finger, TouchPhase::Began, corner);
  Frames(1);
  for (int finger : {0, 1}) Input::Feed(finger, TouchPhase::Ended, corner);
  Frames(3);
  ASSERT_EQ(gm->gameState, GameState::Paused);
  EXPECT_EQ(Clock::timeScale(), 0);
  EXPECT_TRUE(UiEvents::enabled());

  const float stopped = Player::Instance()->transform()->position().z;
  gm->Resume(false);
  Frames(170);
  EXPECT_EQ(gm->gameState, GameState::Paused);
  EXPECT_EQ(Player::Instance()->transform()->position().z, stopped);
  Frames(15);
  EXPECT_EQ(gm->gameState, GameState::Game);
  EXPECT_EQ(Clock::timeScale(), 1);
  EXPECT_FALSE(UiEvents::enabled());
  EXPECT_GT(Player::Instance()->transform()->position().z, stopped);
}

TEST_F(TheGame, KeepsTheBestDistance) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  CloudInt& best = LevelSpawner::Instance()->bestDistances.at(static_cast<size_t>(Area::Savannah));
  const struct {
    ActiveWorldState kind;
    float distance;
    int best;
  } runs[] = {{ActiveWorldState::Normal, 400, 0},
              {ActiveWorldState::Normal, 500.2f, 501},
              {ActiveWorldState::Normal, 450, 501},
              {ActiveWorldState::Special_Boss, 900, 501},
              {ActiveWorldState::Normal, 900.1f, 901}};
  for (const auto& run : runs) {
    gm->SetActiveWorldState(run.kind);
    gm->finalRunDist = run.distance;
    gm->EndRun();
    EXPECT_EQ(best.Value(), run.best) << run.distance;
  }
}

TEST_F(TheGame, StartsAnewAfterACrash) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  Frames(120);
  Player::Instance()->MountedCrash(true, "HIT_OBSTACLE", false);
  ASSERT_EQ(Player::Instance()->state, PlayerState::crashed);
  const float reached = gm->FinalRunDist();
  Frames(60);
  EXPECT_EQ(gm->FinalRunDist(), reached);
  const int before = gm->TotalGameCount();
  gm->EndRun();
  gm->Retry();
  ASSERT_TRUE(Within(5, [&] { return gm->FinalRunDist() < 10; }));
  EXPECT_EQ(gm->gameState, GameState::Game);
  EXPECT_EQ(gm->TotalGameCount(), before + 1);
}

}  // namespace
}  // namespace game
