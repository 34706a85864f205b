#include "game/core/EventTimer.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/zoo/BreedingManager.h"
#include "phone/Phone.h"
#include "tests/core/GameFixture.h"

namespace game {
namespace {

class MiniDailyEvents : public GameFixture {
 protected:
  static Ref<MiniDailyEventManager> events() { return MiniDailyEventManager::Instance(); }
  void LoadWith(const char* block, const char* fields) {
    Json data = Json::parse(fields);
    data["open"] = "on";
    data["region"] = "global";
    data["timeEvents"] = "2020010100&2020010200,2024010100&2037010100";
    phone::Phone::Change().onlineParameters[block] = data;
    Load();
  }
  static BreedingItemData& Place() {
    return BreedingManager::Instance()->breedingData.activeBreedList()[0];
  }
};

TEST_F(MiniDailyEvents, BabiesGainTheTimeThatPassedOnce) {
  LoadWith("Mini_Event_Breeding", R"({"quickenTimePercentage": 0.5})");
  Place().Breeding(AnimalManager::Instance()->GetAnimalVariant("zebra0"));
  const int begun = EventTimer::GetCurrTime();
  CloudString flags("activeBreedIdKey", PersistenceType::Latest);
  flags = fmt::format("{}&{}&zebra0", begun - 3600, begun + 60);  // an hour was away
  Place().ReduceTime(3600);
  events()->UpdateTimeFlagsData();
  EXPECT_NEAR(Place().GetBreedingPassTime(), 5400, 2);
  events()->UpdateTimeFlagsData();
  EXPECT_NEAR(Place().GetBreedingPassTime(), 5400, 2);

  flags = fmt::format("{}&{}&zebra0", begun - 3600, begun - 1800);  // it ended half an hour ago
  events()->UpdateTimeFlagsData();
  EXPECT_NEAR(Place().GetBreedingPassTime(), 6300, 2);
  EXPECT_EQ(flags.Value(), "");
}

TEST_F(MiniDailyEvents, LuckIsNeverLessThanWithoutTheEvent) {
  for (const auto& [rate, times] :
       std::map<std::string, float>{{"0.8", 1}, {"2.5", 2.5f}, {"x", 1}}) {
    LoadWith("Mini_Event_Lucky",
             ("{\"selectMap\": \"all\", \"rateUpPercentage\": \"" + rate + "\"}").c_str());
    EXPECT_FLOAT_EQ(events()->GetRateUpPercentage(), times) << rate;
  }
}

TEST_F(MiniDailyEvents, OddThingsAreReadAsTheServersWriteThem) {
  const auto block = MiniDailyEventObstacleOnlineData::Create(
      R"({"open": "on", "ratio": "much", "list": [
        {"id": "cake", "start_time": "2024010100", "end_time": "2037010100", "map": "Jungle， arctic,moon", "max": "3"},
        {"id": "duck", "map": "jungle,all,arctic"}, 7]})");
  EXPECT_FLOAT_EQ(block.ratio, 0.5f);
  ASSERT_EQ(block.list.size(), 2);
  EXPECT_EQ(block.list[0].area, (std::vector{Area::jungle, Area::arctic}));
  EXPECT_EQ(block.list[0].max, 3);
  EXPECT_TRUE(block.list[0].IsAvailable(Area::arctic));
  EXPECT_FALSE(block.list[0].IsAvailable(Area::Savannah));
  EXPECT_TRUE(block.list[1].area.empty());
  EXPECT_FALSE(block.list[1].IsAvailable(Area::jungle)) << "it has no end";
}

}  // namespace
}  // namespace game
