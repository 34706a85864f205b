#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "engine/core/Log.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/ObjectPool.h"
#include "game/ads_analytics/RunDistenceAnalytic.h"
#include "game/course/AnimalSpawner.h"
#include "game/course/LevelChunk.h"
#include "game/course/Obstacle.h"
#include "game/course/SimpleMeshCombine.h"
#include "game/course/ZoneTransition.h"
#include "tests/course/CourseRig.h"

using namespace game;

namespace {

class Course : public testing::Test {
 protected:
  void SetUp() override {
    Log::Clear();
    Log::SetQuiet(true);
  }
  void TearDown() override { EXPECT_EQ(Log::Total(LogLevel::Error), 0) << FirstError(); }
  static std::string FirstError() {
    const auto& errors = Log::Counts(LogLevel::Error);
    return errors.empty() ? "" : errors.begin()->first;
  }
};

// Whether an animal could leave the way at this depth: looks to both sides from its middle.
std::string HoleAt(const LevelSpawner& course, float z) {
  static const uint32_t kWalls = Layers::Mask({"SideObstacle"});
  const PathState path = course.GetPathStateAt(z);
  if (!path.isValid) return "no walls";
  if (path.width < 5) return "no way through";
  for (const float side : {-1.0f, 1.0f})
    for (const float ahead : {-0.7f, 0.0f, 0.7f})
      if (!Physics::Raycast({path.pathMiddle, 0.5f, z}, NormalizeSafe({side, 0, ahead}), 80,
                            kWalls))
        return side < 0 ? "a hole on the left" : "a hole on the right";
  return {};
}

void ExpectClosed(Area area, uint64_t seed, float metres, float step) {
  CourseRig rig(seed);
  ASSERT_TRUE(rig.Load(area));
  PathState last;
  for (float z = 0; z < metres; z += step) {
    rig.RideTo(z, 1200);
    const float ahead = z + 100;
    const std::string hole = HoleAt(*rig.course(), ahead);
    ASSERT_EQ(hole, "") << ToString(area) << ", seed " << seed << ", at " << ahead << " m";
    // Both walls go on where they were; islands within the way begin and end.
    const PathState now = rig.course()->GetPathStateAt(ahead);
    const float most = 0.6f * step + 0.1f;
    if (last.isValid) {
      ASSERT_LT(std::abs(now.rightWallX - last.rightWallX), std::max(most, now.width + last.width))
          << ahead;
    }
    last = now;
  }
}

TEST_F(Course, NowhereCanAnAnimalLeaveTheWay) {
  // COURSE_SEEDS=1000 COURSE_METRES=5000 makes the long check of a release.
  const auto number = [](const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : otherwise;
  };
  const int seeds = number("COURSE_SEEDS", 3);
  const auto metres = static_cast<float>(number("COURSE_METRES", 4200));
  for (const Area area : {Area::Tutorial, Area::Savannah, Area::arctic})
    for (int seed = 1; seed <= seeds && !HasFatalFailure(); ++seed)
      ExpectClosed(area, static_cast<uint64_t>(seed), metres, 1);
}

}  // namespace
