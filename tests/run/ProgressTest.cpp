#include "game/core/economy/EconomyManager.h"
#include "game/core/save/DataManager.h"
#include "game/course/LevelSpawner.h"
#include "tests/run/TheGame.h"

namespace game {
namespace {

// The program may end at any moment after what happened.
TEST_F(TheGame, KeepsWhatARunEarned) {
  ASSERT_TRUE(Within(5, InZoo));
  gm->TransitionZooToGame();
  ASSERT_TRUE(Within(10, Riding));
  const auto wallet = EconomyManager::Instance();
  const CloudInt& best = LevelSpawner::Instance()->bestDistances.at(size_t(Area::Savannah));
  const struct {
    const char* what;
    int price, best;
    void (*happens)();
  } moments[] = {
      {"a revive is bought", 30, 0,
       [] { EconomyManager::Instance()->MakePayment(30, "Revive", "", true); }},
      {"another program comes to the front", 0, 0, [] { World::Focus(false); }},
      {"the run ends", 0, 900, [] { GM::Instance()->EndRun(); }},
      {"the program is closed", 0, 1000, [] { World::Quit(); }},
  };
  int64_t coins = wallet->CurrentMoney();
  for (const auto& moment : moments) {
    wallet->EarnMoney(100, "inGame", "crate", false, false);
    coins += 100 - moment.price;
    gm->finalRunDist = best.Value() > 0 ? 1000 : 900;
    moment.happens();
    DataManager::DeleteData();  // the next start: only what was written is left
    EXPECT_EQ(wallet->CurrentMoney(), coins) << moment.what;
    EXPECT_EQ(best.Value(), moment.best) << moment.what;
  }
}

}  // namespace
}  // namespace game
