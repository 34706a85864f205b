#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "engine/core/Assets.h"
#include "game/ads_analytics/ReportTable.h"

namespace game {
namespace {

// A misspelt report would only be missed by those who read the numbers, months later.
TEST(Reports, EachStandsInTheTableAndIsMade) {
  std::set<std::string> made;
  const std::regex call(R"re(\bReport\(([^;]*?)[,)][^;]*;)re"), text(R"re("(\w+)")re");
  for (const auto& file : std::filesystem::recursive_directory_iterator("game")) {
    if (file.path().extension() != ".cpp") continue;
    const std::string code = Assets::ReadFile(file.path().string()).value_or("");
    for (std::sregex_iterator c(code.begin(), code.end(), call), end; c != end; ++c) {
      const std::string what = (*c)[1];
      for (std::sregex_iterator t(what.begin(), what.end(), text); t != end; ++t) {
        made.insert((*t)[1]);
        EXPECT_TRUE(ReportTable().contains((*t)[1])) << file.path() << ": " << (*t)[1];
      }
    }
  }
  for (const auto& [what, services] : ReportTable()) EXPECT_TRUE(made.contains(what)) << what;
}

}  // namespace
}  // namespace game
