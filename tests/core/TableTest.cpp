#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "game/core/DateTime.h"
#include "game/core/Table.h"
#include "game/run/Area.h"

namespace game {
namespace {

struct Item {
  std::string id;
  bool unlocked = true;
  int cost = 7;
  std::string suffix = "none";
};
RECORD(Item, id, unlocked, cost, suffix)
struct Group {
  std::string id;
  Area area = Area::Tutorial;
  std::vector<Item> items;
  std::vector<int> days;
  std::vector<Area> worlds;
  float scale = 1;
  Color color;
  DateTime start;
};
RECORD(Group, id, area, items, days, worlds, scale, color, start)

constexpr const char* kColumns = "area,id,scale,items,days,worlds,color,start";

class Tables : public testing::Test {
 protected:
  void SetUp() override {
    folder_ = (std::filesystem::temp_directory_path() / ("t" + std::to_string(getpid()))).string();
    std::filesystem::create_directories(folder_);
    Assets::AddFolder(folder_);
    Log::SetQuiet(true);
    Log::Clear();
  }
  void TearDown() override {
    Assets::RemoveFolder(folder_);
    std::filesystem::remove_all(folder_);
    Log::SetQuiet(false);
  }
  std::vector<Group> Read(const char* lines, const char* header = kColumns) {
    std::ofstream(folder_ + "/Groups.csv") << header << "\r\n" << lines;
    return ReadTable<Group>("Groups");
  }
  std::string folder_;
};

TEST_F(Tables, CellsFillTheFieldsOfTheirColumns) {
  const auto groups = Read(
      "# the ship\n\n-1,D1010,0.25,A_False_0_|B_TRUE_150_Light|C,3_5_8,"
      "jungle|arctic,#FF0000,2024-12-24 18:30\njungle,D2,,,4|2,,,2024122418");
  ASSERT_EQ(groups.size(), 2u);
  EXPECT_EQ(Log::Total(LogLevel::Error), 0);
  const Group& ship = groups[0];
  EXPECT_EQ(ship.area, Area::None);
  EXPECT_EQ(ship.scale, 0.25f);
  ASSERT_EQ(ship.items.size(), 3u);
  EXPECT_FALSE(ship.items[0].unlocked);
  EXPECT_EQ(ship.items[0].cost, 0);
  EXPECT_EQ(ship.items[0].suffix, "none");  // an empty part leaves the field as it is
  EXPECT_EQ(ship.items[1].suffix, "Light");
  EXPECT_EQ(ship.items[2].cost, 7);
  EXPECT_EQ(ship.days, (std::vector<int>{3, 5, 8}));
  EXPECT_EQ(ship.worlds, (std::vector<Area>{Area::jungle, Area::arctic}));
  EXPECT_EQ(ship.color.g, 0);
  EXPECT_EQ(ship.start, DateTime(2024, 12, 24, 18, 30));
  EXPECT_EQ(groups[1].days, (std::vector<int>{4, 2}));
  EXPECT_EQ(groups[1].scale, 1);
  EXPECT_EQ(groups[1].start, DateTime(2024, 12, 24, 18));
}

TEST_F(Tables, MistakesHaveAPlace) {
  const std::pair<const char*, const char*> cases[] = {
      {"jungel,a,,,,,,",
       "Groups.csv, line 2: area: \"jungel\" is no Area; did you mean \"jungle\"?"},
      {"jungle,a,1.5x,,,,,", "line 2: scale: expected a number, found \"1.5x\""},
      {"jungle,a,,b_maybe,,,,", "line 2: items[0].unlocked: expected true or false"},
      {"jungle,a,,b_True_1_c_d,,,,", "has 5 parts, not 4"},
      {"jungle,a,,,3|x,,,", "line 2: days[1]: expected a number, found \"x\""},
      {"jungle,a,,,2.5,,,", "line 2: days[0]: expected a whole number"},
      {"jungle,a,,,,,,2024-13-01", "expected a time"},
  };
  for (const auto& [line, mistake] : cases) {
    Log::Clear();
    EXPECT_EQ(Read(line).size(), 1u);
    EXPECT_TRUE(Log::Has(LogLevel::Error, mistake)) << line;
  }
  Log::Clear();
  EXPECT_TRUE(Read("jungle,a").empty());
  EXPECT_TRUE(Log::Has(LogLevel::Error, "line 2: has 2 cells for 8 columns"));
  Log::Clear();
  Read("jungle,a,,,,,",
       "\xef\xbb\xbf"
       "area,id,scale,itms,days,worlds,color");
  EXPECT_TRUE(Log::Has(LogLevel::Error, "the column \"itms\"; did you mean \"items\"?"));
  EXPECT_TRUE(Log::Has(LogLevel::Error, "line 1: there is no column \"start\""));
  EXPECT_EQ(Log::Total(LogLevel::Error), 2);
}

}  // namespace
}  // namespace game
