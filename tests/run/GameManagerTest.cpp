#include "engine/app/Screen.h"
#include "engine/draw/Mesh.h"
#include "game/animals/Animal.h"
#include "game/core/TimeManager.h"
#include "game/core/bundles/AssetBundleMeta.h"
#include "game/course/LevelSpawner.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/UIController.h"
#include "tests/run/TheGame.h"

namespace game {
namespace {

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

TEST_F(TheGame, NothingPilesUpWhenItIsLoadedAgainDuringARun) {
  std::string before;
  for (int i = 0; i < 4; ++i) {
    ASSERT_TRUE(Within(5, InZoo)) << i;
    const std::string all = fmt::format("{} objects, {} routines, {} meshes", World::objectCount(),
                                        Routines::Count(), Mesh::liveCount());
    if (i > 1) {
      EXPECT_EQ(all, before);
    }
    before = all;
    GM::Instance()->TransitionZooToGame();
    ASSERT_TRUE(Within(10, Riding)) << i;
    World::LoadScene("GameScene");
    Frames(1);
  }
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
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
