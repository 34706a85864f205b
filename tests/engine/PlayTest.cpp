/*
 * Records a play of 100 frames to a file, then plays it back three times with different frames
 * changed and checks what Finish reports.
 */
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/app/TouchFile.h"

using namespace engine;

// A recorded play says from which frame on the game went another way, if that changed its end.
TEST(Play, NamesTheFirstFrameThatDiffers) {
  const std::string file = (std::filesystem::temp_directory_path() / "PlayTest.play").string();
  const auto state = [](int frame) { return "at " + std::to_string(frame) + " m"; };
  {
    TouchFile recorded;
    TouchFile::Start start{720, 1280, 5, 1700000000, 60, {{{"phone/state", "two\nlines"}}}};
    ASSERT_EQ(recorded.Create(file, start), "");
    for (int frame = 1; frame <= 100; ++frame) recorded.Trace(state(frame));
    recorded.Finish(state(100));
  }
  const struct {
    int from, to;  // frames that go another way
    // Frames count from 1, so 0 to 0 changes nothing. 30 to 40 is back on course by the end and
    // stays unmentioned; 73 to 100 ends at 101 m instead of 100.
    const char* says;
  } cases[] = {{0, 0, ""}, {30, 40, ""}, {73, 100, "first frame that differs is 73,"}};
  for (const auto& c : cases) {
    TouchFile played;
    ASSERT_EQ(played.Open(file), "");
    EXPECT_EQ(played.start().progress->at("phone/state"), "two\nlines");
    EXPECT_EQ(played.start().zone, 60);
    std::string now;
    for (int frame = 1; frame <= 100; ++frame) {
      EXPECT_FALSE(played.isOver());
      now = state(frame >= c.from && frame <= c.to ? frame + 1 : frame);
      played.Trace(now);
    }
    EXPECT_TRUE(played.isOver());
    const std::string said = played.Finish(now);
    // An empty text is found in any string, so for the first two cases this line is the one that
    // decides.
    EXPECT_EQ(said.empty(), !*c.says) << said;
    EXPECT_NE(said.find(c.says), std::string::npos) << said;
  }
  std::filesystem::remove(file);
}
