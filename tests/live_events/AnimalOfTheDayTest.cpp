#include "game/airships/ZooAirshipManager.h"
#include "game/core/EventTimer.h"
#include "game/live_events/AOTDManager.h"
#include "game/live_events/DailyEventManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/ZooManager.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class AnimalOfTheDay : public GameFixture {
 protected:
  void SetUp() override {
    GameFixture::SetUp();
    // The savannah is complete, so the trader is there.
    ship()->UpdateAreaLevel(1, ship()->GetAreaMaxUpgradeLevel(Area::Savannah));
    today()->Initialise();
    today()->OnTimeElapsed();
  }
  static ZooAirshipUpgradeControllerBase* ship() {
    return ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  }
  static Ref<AOTDManager> today() { return AOTDManager::Instance(); }
  static int Since() { return EventTimer::TimeSinceEvent("dailyEventTimer"); }
};

TEST_F(AnimalOfTheDay, ComesFromTheWorldsInReachAndIsNeverTheSameTwice) {
  std::set<std::string> seen;
  for (int day = 0; day < 30; ++day) {
    // Also when the day's first ride was in space.
    ZooAirshipManager::Instance()->lastAirshipLoaded =
        day % 2 ? ZooAirshipType::SPACE : ZooAirshipType::REGULAR;
    const std::string last = today()->ActiveAnimal()->id;
    today()->OnTimeElapsed();
    EXPECT_NE(today()->ActiveAnimal()->id, last);
    seen.insert(today()->ActiveAnimal()->id);
  }
  EXPECT_EQ(seen, (std::set<std::string>{"ostrich4", "toucan6"}));
}

TEST_F(AnimalOfTheDay, OnlyItRunsUntilItIsTamed) {
  while (today()->ActiveAnimal()->id != "ostrich4") today()->OnTimeElapsed();
  AnimalVariantMeta* ostrich = today()->ActiveAnimal();
  AnimalVariantMeta* toucan = AnimalManager::Instance()->GetAnimalVariant("toucan6");
  EXPECT_TRUE(ostrich->ShouldBeCounted());
  EXPECT_FALSE(toucan->ShouldBeCounted());
  today()->OnEndBreeding(toucan);
  EXPECT_FALSE(today()->AOTDIsCompleted());
  today()->OnEndBreeding(ostrich);
  EXPECT_TRUE(today()->AOTDIsCompleted());
  EXPECT_FALSE(ostrich->ShouldBeCounted());
  // Once it has had a baby, it runs on any day.
  ZooManager::Instance()->Debug_AddIndividualAnimal(toucan);
  toucan->hasBeenBred() = true;
  EXPECT_TRUE(toucan->ShouldBeCounted());
  EXPECT_GT(ostrich->modifiedSpawnChance(), 5 * toucan->modifiedSpawnChance());
}

TEST_F(AnimalOfTheDay, DaysKeepTheirHourAndAfterALongTimeBeginAtMidnight) {
  const auto days = DailyEventManager::Instance();
  EventTimer::StartEventTimer("dailyEventTimer", 86400 + 3600);
  EXPECT_EQ(days->GetTimeRemaining(), 0);
  days->OnZooTransition();
  EXPECT_NEAR(Since(), 3600, 2);
  EXPECT_NEAR(days->GetTimeRemaining(), 86400 - 3600, 2);
  EventTimer::StartEventTimer("dailyEventTimer", 5 * 86400);
  days->OnZooTransition();
  EXPECT_NEAR(Since(), EventTimer::GetCurrTimeLocal() % 86400, 2);
}

}  // namespace
}  // namespace game
