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

// x of the outer wall on one side of a place within the way; that place when there is none.
float WallFrom(Vec3 place, float side) {
  static const uint32_t kWalls = Layers::Mask({"SideObstacle"});
  const auto hits = Physics::RaycastAll(place, {side, 0, 0}, 200, kWalls);
  return hits.empty() ? place.x : hits.back().point.x;
}

void ExpectClosed(Area area, uint64_t seed, float metres) {
  CourseRig rig(seed);
  ASSERT_TRUE(rig.Load(area));
  constexpr float kSteepest = 0.5f;  // 8 m over a tile
  float left = 0, right = 0;
  for (float z = 1; z < metres; ++z) {
    rig.RideTo(z, 1200);
    const float ahead = z + 100;
    const std::string where = fmt::format("{}, seed {}, at {} m", ToString(area), seed, ahead);
    const PathState path = rig.course()->GetPathStateAt(ahead);
    ASSERT_TRUE(path.isValid) << where;
    ASSERT_GT(path.width, 5) << where;
    const Vec3 middle(path.pathMiddle, 0.5f, ahead);
    const float newLeft = WallFrom(middle, -1), newRight = WallFrom(middle, 1);
    ASSERT_LT(newLeft, middle.x) << where;
    ASSERT_GT(newRight, middle.x) << where;
    if (z > 1) {
      ASSERT_NEAR(newLeft, left, kSteepest + 0.01f) << where;
      ASSERT_NEAR(newRight, right, kSteepest + 0.01f) << where;
    }
    left = newLeft;
    right = newRight;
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
      ExpectClosed(area, static_cast<uint64_t>(seed), metres);
}

}  // namespace
