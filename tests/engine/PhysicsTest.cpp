/*
 * Runs the physics queries, the trigger contacts and the object pools against small worlds built
 * in code. The fixture resets world, clock and log before each test; Box and Mover then create the
 * colliders, and Listener counts the contacts it is told of. Queries are asked directly after a
 * change, while contacts need Step or World::RunFrame to come about. The pool tests share the
 * fixture because spawned and resting objects are also told apart by whether a query finds them.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/World.h"

using namespace engine;

// Gives way to the renderer's own as soon as that is linked in.
[[gnu::weak]] Mesh::~Mesh() {}

namespace {

// Writes down its contacts, and may do something in the first one.
class Listener : public Component {
  COMPONENT(Listener, Component)
 public:
  int enters = 0, stays = 0, exits = 0;
  std::function<void(Collider*)> react;

 protected:
  void OnTriggerEnter(Collider* other) override {
    // Counted before react runs, so a reaction can tell by enters which contact it is in.
    ++enters;
    if (react) react(other);
  }
  void OnTriggerStay(Collider*) override { ++stays; }
  void OnTriggerExit(Collider*) override { ++exits; }
};
FIELDS(Listener)

std::string Counts(const Listener* l) {
  return fmt::format("{} in, {} stay, {} out", l->enters, l->stays, l->exits);
}

// Two triangles, seen from where the normal points.
MeshRef Quad(std::initializer_list<Vec3> corners, Vec3 normal) {
  // Takes exactly four corners in order around the edge, as the triangles 0 1 2 and 0 2 3 share
  // the diagonal from 0 to 2. Seen from the side the normal points to, the corners run
  // counterclockwise; in another order the triangles would face away from their normal.
  auto mesh = std::make_shared<Mesh>();
  for (const Vec3 p : corners) mesh->vertices.push_back({p, normal});
  mesh->indices = {0, 1, 2, 0, 2, 3};
  return mesh;
}

class PhysicsTest : public testing::Test {
 protected:
  void SetUp() override {
    World::Reset();
    Clock::Reset(true);
    Log::Clear();
  }
  static void Step(int count = 1) {
    // One contact pass per frame is what the tests count on: five moves with a Step each give one
    // enter and four stays.
    for (int i = 0; i < count; ++i) World::RunFrame(0.0201f);
  }
  static BoxCollider* Box(Vec3 at, Vec3 size, bool trigger = false) {
    auto* box = World::Create("Box")->Add<BoxCollider>();
    box->SetSize(size);
    box->isTrigger = trigger;
    box->transform()->SetPosition(at);
    return box;
  }
  // A ball that can move and listens.
  static Listener* Mover(Vec3 at, bool fast = false) {
    SceneObject* o = World::Create("Mover");
    o->transform()->SetPosition(at);
    o->Add<SphereCollider>();
    o->Add<Body>()->continuous = fast;
    return o->Add<Listener>();
  }
};

// A wall whose inner face is slanted, as a box and as a mesh, and the same wall mirrored.
TEST_F(PhysicsTest, MirroredWallsFaceTheOtherWay) {
  // The face runs from x 1 at z -4 to x 2 at z 4, so its normal is (8, 0, -1) divided by the root
  // of 65.
  const MeshRef mesh =
      Quad({{1, -2, -4}, {1, 2, -4}, {2, 2, 4}, {2, -2, 4}}, normalize(Vec3(8, 0, -1)));
  for (const bool asMesh : {false, true})
    for (const float side : {1.0f, -1.0f}) {
      SCOPED_TRACE(fmt::format("{} {}", asMesh ? "mesh" : "box", side));
      SceneObject* chunk = World::Create("Chunk");
      SceneObject* wall = World::Create("Wall", chunk);
      if (asMesh) {
        wall->Add<MeshCollider>()->SetMesh(mesh);
      } else {
        wall->Add<BoxCollider>()->SetSize({2, 4, 20});
        // Turns the box's x axis onto that same normal, so both kinds of wall can share the
        // expected values below.
        wall->transform()->SetLocalEulerAngles({0, std::atan2(1.0f, 8.0f) * kRadToDeg, 0});
      }
      chunk->transform()->SetLocalScale({side, 1, 1});
      chunk->transform()->SetPosition({-10 * side, 0, 0});

      RaycastHit hit;
      ASSERT_TRUE(Physics::Raycast({0, 0.05f, 1}, {-side, 0, 0}, 350, Layers::kAll, hit));
      EXPECT_NEAR(hit.normal.x, side * 8 / std::sqrt(65.0f), 1e-4f);
      EXPECT_NEAR(hit.normal.z, -1 / std::sqrt(65.0f), 1e-4f);
      // The ray runs at z 1. The mesh face is at x 1 + 5/8 = 1.625 there, and 10 less makes
      // -8.375. The box face lies one unit out along the normal, so 8x - z is the root of 65,
      // which gives x = 1.008 + 0.125 and about -8.867 after the move.
      EXPECT_NEAR(hit.point.x, side * (asMesh ? -8.375f : -10 + std::sqrt(65.0f) / 8 + 0.125f),
                  1e-3f);
      EXPECT_EQ(hit.collider->transform()->worldScale().x < 0, side < 0);
      const Vec3 normal = hit.normal, point = hit.point;
      ASSERT_TRUE(Physics::SphereCast({0, 0.05f, 1}, 0.5f, {-side, 0, 0}, 350, Layers::kAll, hit));
      EXPECT_NEAR(distance(hit.normal, normal), 0, 1e-3f);
      // The ball may touch at another point than the ray, but both points must lie in the plane of
      // the face.
      EXPECT_NEAR(dot(hit.point - point, normal), 0, 1e-3f);
      // A ball of radius 0.5 stays clear of the face with its center 0.6 away and reaches into it
      // at 0.4. With the normal the wrong way round the counts would not fit.
      EXPECT_EQ(Physics::OverlapSphere(point + normal * 0.6f, 0.5f).size(), 0u);
      EXPECT_EQ(Physics::OverlapSphere(point + normal * 0.4f, 0.5f).size(), 1u);
      // From behind, a wall without thickness is not there.
      EXPECT_EQ(Physics::Raycast({-20 * side, 0.05f, 1}, {side, 0, 0}, 350), !asMesh);
      World::Destroy(chunk);
    }
}

// No frame runs in this test, so every change has to reach the queries by itself. The distances
// are the box center minus half its depth: 10 - 1 = 9, then 20 - 1 = 19 once the parent has moved,
// then 20 - 4 = 16 with a depth of 8.
TEST_F(PhysicsTest, QueriesSeeWhatHappenedALineBefore) {
  BoxCollider* box = Box({0, 0, 10}, Vec3(2));
  const auto distance = [] {
    RaycastHit hit;
    return Physics::Raycast({0, 0, 0}, {0, 0, 1}, 100, Layers::kAll, hit) ? hit.distance : -1;
  };
  EXPECT_FLOAT_EQ(distance(), 9);
  SceneObject* parent = World::Create("Parent");
  box->transform()->SetParent(parent->transform());
  parent->transform()->SetPosition({0, 0, 10});
  EXPECT_FLOAT_EQ(distance(), 19);
  box->SetSize({2, 2, 8});
  EXPECT_FLOAT_EQ(distance(), 16);
  parent->SetActive(false);
  EXPECT_FLOAT_EQ(distance(), -1);
  parent->SetActive(true);
  box->SetEnabled(false);
  EXPECT_FLOAT_EQ(distance(), -1);
  box->SetEnabled(true);
  EXPECT_FLOAT_EQ(distance(), 16);
  Box({0, 0, 5}, Vec3(1));
  EXPECT_FLOAT_EQ(distance(), 4.5f);
  // Two objects are called Box by now. The 16 that follows says that the near one went, not the
  // one below the parent.
  World::Destroy(World::Find("Box"));
  EXPECT_FLOAT_EQ(distance(), 16);
  World::Destroy(parent);
  EXPECT_FLOAT_EQ(distance(), -1);
}

TEST_F(PhysicsTest, RaysLeaveTheColliderTheyStartIn) {
  Mover({0, 0, 0});
  World::Create("Capsule")->Add<CapsuleCollider>();
  BoxCollider* around = Box({0, 0, 0}, Vec3(4));
  BoxCollider* ahead = Box({0, 0, 10}, Vec3(2));
  // The directions are not all of unit length, and their slant is small enough to still meet the
  // box ahead: 0.05 to 0.9 makes half a unit on the 9 units to its face.
  for (const Vec3 d : {Vec3(0, 0, 1), Vec3(0, 0.05f, 1), Vec3(0.05f, 0, 0.9f)}) {
    RaycastHit hit;
    ASSERT_TRUE(Physics::Raycast({0, 0.1f, 0}, d, 100, Layers::kAll, hit));
    EXPECT_EQ(hit.collider, ahead);
    ASSERT_TRUE(Physics::SphereCast({0, 0.1f, 0}, 0.3f, d, 100, Layers::kAll, hit));
    EXPECT_EQ(hit.collider, ahead);
  }
  // Unlike the single casts, this one also tells of the three colliders the ball starts in.
  EXPECT_EQ(Physics::SphereCastAll({0, 0, 0}, 0.3f, {0, 0, 1}, 100, Layers::kAll).size(), 4u);
  EXPECT_EQ(Physics::OverlapSphere({0, 0, 2.5f}, 1).front(), around);
}

TEST_F(PhysicsTest, ContactsBeginLastAndEnd) {
  Listener* mover = Mover({0, 0, 0});
  BoxCollider* zone = Box({0, 0, 5}, Vec3(2), true);
  auto* zoneHears = zone->object()->Add<Listener>();
  // The mover is solid as well, so this box must add nothing to the counts, although it fills the
  // same space as the zone.
  Box({0, 0, 5}, Vec3(2), false);  // neither of the two is a trigger
  const auto moveTo = [&](float z) {
    mover->transform()->SetPosition({0, 0, z});
    Step();
  };
  moveTo(0);
  EXPECT_EQ(Counts(mover), "0 in, 0 stay, 0 out");
  // From 4 to 4.8 the mover's center stays within the zone, which reaches from 4 to 6: one enter,
  // then four stays.
  for (int i = 0; i < 5; ++i) moveTo(4 + 0.2f * static_cast<float>(i));
  EXPECT_EQ(Counts(mover), "1 in, 4 stay, 0 out");
  moveTo(20);
  EXPECT_EQ(Counts(mover), "1 in, 4 stay, 1 out");
  EXPECT_EQ(Counts(zoneHears), Counts(mover));
  // Switched off within a contact: no farewell, and a new welcome.
  moveTo(5);
  zone->SetEnabled(false);
  Step(3);
  zone->SetEnabled(true);
  Step(2);
  // The return to 5 is the second enter. Three frames switched off add nothing, not even an exit,
  // and the two after that bring the third enter and the fifth stay.
  EXPECT_EQ(Counts(mover), "3 in, 5 stay, 1 out");
}

TEST_F(PhysicsTest, WhoAWallPutsBackMeetsItAgainFromThere) {
  Listener* mover = Mover({0, 0, -0.6f}, true);
  // Moves the body in the middle of contact handling. The next sweep has to start from here: if it
  // started from beyond the wall, the way back would count as another crossing.
  mover->react = [&](Collider*) { mover->transform()->SetPosition({0, 0, -0.6f}); };
  Box({0, 0, 0}, {10, 5, 0.02f}, true);
  Step();
  for (int times = 1; times < 4; ++times) {
    // Goes from -0.6 to 0.6, clear of the wall at both ends, so only the way between them can
    // touch it. The two frames after it leave room for the enter and for the exit.
    mover->transform()->Translate({0, 0, 1.2f});
    Step(2);
    EXPECT_EQ(mover->enters, times);
    EXPECT_EQ(mover->exits, times);
  }
}

TEST_F(PhysicsTest, NoWallIsThinEnoughForAFastMover) {
  // At 30 frames a second these are 0.9, 2 and 4 units a frame, against a wall 0.02 thick.
  for (const float speed : {27.0f, 60.0f, 120.0f}) {
    World::Reset();
    Listener* mover = Mover({0.3f, 0, -3}, true);
    SceneObject* wall = World::Create("Wall");
    if (speed == 60)
      wall->Add<MeshCollider>()->SetMesh(
          Quad({{-5, -3, 0}, {-5, 3, 0}, {5, 3, 0}, {5, -3, 0}}, {0, 0, -1}));
    else
      wall->Add<BoxCollider>()->SetSize({10, 5, 0.02f});
    wall->Get<Collider>()->isTrigger = true;
    wall->transform()->SetPosition({0, 0, 4});
    wall->transform()->SetEulerAngles({0, 20, 0});
    Listener* oncoming = Mover({3, 0, 40});  // runs towards it at the same speed
    oncoming->Get<SphereCollider>()->isTrigger = true;
    for (int i = 0; i < 30; ++i) {  // at 30 frames a second
      mover->transform()->Translate({0, 0, speed / 30});
      // The gap shrinks by speed / 15 a frame, twice what the mover runs, so the other one comes
      // at it with speed / 30. At 60 the gap of 30 is used up after 7.5 frames, that is between
      // two frames.
      oncoming->transform()->SetPosition(mover->transform()->position() +
                                         Vec3(0, 0, 30 - static_cast<float>(i) * speed / 15));
      World::RunFrame(1 / 30.0f);
    }
    // One for the wall and one for the oncoming ball.
    EXPECT_EQ(mover->enters, 2) << speed;
    EXPECT_EQ(mover->exits, 2) << speed;
    // Put elsewhere, it has not run there.
    mover->transform()->SetPosition({0.3f, -50, -30});
    Step(2);
    EXPECT_EQ(mover->enters, 2) << speed;
  }
}

TEST_F(PhysicsTest, WhoeverHearsOfAContactMayDoAnything) {
  Listener* mover = Mover({0, 0, 0});
  // Refs turn empty when their object is destroyed, so the first zone can be asked about after it
  // has gone.
  std::vector<Ref<Listener>> zones;
  for (int i = 0; i < 4; ++i) {
    zones.emplace_back(Box({0, 0, 0}, Vec3(2), true)->object()->Add<Listener>());
    Step(0);
  }
  mover->react = [&](Collider* other) {
    if (mover->enters == 1) World::Destroy(other->object());  // the other
    if (mover->enters == 2) {
      // Adds colliders while contacts are still being told, so the lists behind them may grow at
      // that moment.
      for (int i = 0; i < 50; ++i) Box({0, 0, 0}, Vec3(1), true);  // new ones
      throw std::runtime_error("on purpose");
    }
    if (mover->enters == 3) World::Destroy(mover->object());  // itself
  };
  Step(3);
  EXPECT_FALSE(zones[0]);
  // The throw in the mover's reaction must not keep the other side of the same contact from
  // hearing of it.
  EXPECT_EQ(zones[1]->enters, 1);
  // The mover destroys itself in its third contact, so neither that zone nor the last one has
  // anybody left to hear of.
  EXPECT_EQ(zones[2]->enters + zones[3]->enters, 0);
  EXPECT_TRUE(Log::Has(LogLevel::Error, "on purpose"));
  EXPECT_EQ(Log::Total(LogLevel::Error), 1);
}

// All shapes against plain geometry: points sampled densely on the way of rays and balls.
TEST_F(PhysicsTest, QueriesAgreeWithSampledPoints) {
  struct Known {
    Collider* collider;
    std::function<float(Vec3)> depth;  // below 0 inside, otherwise at most the distance
  };
  // A fixed seed, so that a failing index can be looked at again.
  Random::Seed(7);
  std::vector<Known> all;
  for (int i = 0; i < 40; ++i) {
    SceneObject* o = World::Create("Shape");
    // Far from the origin on purpose of the check: near 2000 neighboring floats are about 0.0001
    // apart, which the tolerances below have to leave room for.
    const Vec3 at = Random::InsideUnitSphere() * 12.0f + Vec3(300, 0, 2000);
    o->transform()->SetPosition(at);
    o->transform()->SetRotation(AngleAxis(Random::Range(0.0f, 360.0f), Random::InsideUnitSphere()));
    // Odd shapes are mirrored, and as the kind goes by i % 3, each kind comes both ways. A scale
    // of 1 or -1 keeps lengths, so distances measured in local space hold in the world.
    const float mirror = i % 2 ? -1.0f : 1.0f;
    o->transform()->SetLocalScale({mirror, 1, 1});
    const auto local = [t = o->transform()](Vec3 p) { return t->InverseTransformPoint(p); };
    if (i % 3 == 0) {
      const Vec3 half(Random::Range(0.3f, 2.0f), Random::Range(0.3f, 2.0f),
                      Random::Range(0.3f, 2.0f));
      auto* box = o->Add<BoxCollider>();
      box->SetSize(half * 2.0f);
      all.push_back({box, [=](Vec3 p) {
                       // For a half size of 1 all round, the point (2, 0, 0) gives out = (1, -1,
                       // -1) and a distance of 1; the center gives -1, the way to the nearest
                       // face.
                       const Vec3 out = abs(local(p)) - half;
                       const float inside = std::max({out.x, out.y, out.z});
                       return inside < 0 ? inside : length(max(out, Vec3(0)));
                     }});
    } else if (i % 3 == 1) {
      auto* ball = o->Add<SphereCollider>();
      ball->SetRadius(Random::Range(0.3f, 2.0f));
      all.push_back({ball, [=](Vec3 p) { return length(local(p)) - ball->GetRadius(); }});
    } else {
      auto* capsule = o->Add<CapsuleCollider>();
      capsule->SetRadius(Random::Range(0.3f, 1.0f));
      capsule->SetHeight(Random::Range(2.5f, 5.0f));
      all.push_back({capsule, [=](Vec3 p) {
                       const Vec3 q = local(p);
                       // Half the length of the middle line. A height of at least 2.5 and a radius
                       // of at most 1 keep it at 0.25 or more, so the limits of the clamp can't
                       // swap. With height 3 and radius 0.5, the point (0, 2, 0) is clamped to y 1
                       // and lies 0.5 outside.
                       const float half = capsule->GetHeight() / 2 - capsule->GetRadius();
                       return length(q - Vec3(0, Clamp(q.y, -half, half), 0)) -
                              capsule->GetRadius();
                     }});
    }
  }
  int hits = 0;
  for (int i = 0; i < 3000; ++i) {
    const Vec3 origin = Random::InsideUnitSphere() * 15.0f + Vec3(300, 0, 2000);
    const Vec3 direction = glm::normalize(Random::InsideUnitSphere());
    const float radius = i % 2 ? Random::Range(0.1f, 1.0f) : 0;
    // March by the distance to whatever is near and was not touched at the start.
    const Collider* first = nullptr;
    float at = 0;
    std::vector<const Known*> open;
    size_t touching = 0;
    // Shapes touched at the start are only counted: the casts must pass over them, and the overlap
    // query at the end must find just as many.
    for (const Known& k : all) k.depth(origin) > radius ? open.push_back(&k) : void(++touching);
    while (at < 30 && !first) {
      float step = 30;
      for (const Known* k : open) {
        const float gap = k->depth(origin + direction * at) - radius;
        if (gap < 2e-3f) first = k->collider;
        // The smallest gap is a step that can't jump over any shape. As a gap below 0.002 ends the
        // march, each further step is at least that long and the loop comes to an end.
        step = std::min(step, gap);
      }
      if (!first) at += step;
    }
    RaycastHit hit;
    const bool found = radius > 0
                           ? Physics::SphereCast(origin, radius, direction, 30, Layers::kAll, hit)
                           : Physics::Raycast(origin, direction, 30, Layers::kAll, hit);
    // One that is only grazed may be told either way.
    if (found != (first != nullptr) || (found && std::abs(hit.distance - at) > 0.05f)) {
      // Takes the nearer of the two distances. Some open shape must be within 0.005 of touching
      // there, or the disagreement is a real one. A hit where the march found nothing fails in any
      // case.
      const Vec3 there = origin + direction * (found && hit.distance < at ? hit.distance : at);
      float nearest = INFINITY;
      for (const Known* k : open) nearest = std::min(nearest, std::abs(k->depth(there) - radius));
      EXPECT_LT(nearest, 5e-3f) << i;
      EXPECT_TRUE(!found || first) << i;
      continue;
    }
    if (found) {
      ++hits;
      const auto k = std::find_if(all.begin(), all.end(),
                                  [&](const Known& c) { return c.collider == hit.collider; });
      // The point is where the shape is touched, not the center of the ball, so its depth is 0 for
      // balls as well.
      EXPECT_NEAR(k->depth(hit.point), 0, 5e-3f) << i;
      EXPECT_LT(dot(hit.normal, direction), 0.01f) << i;
    }
    if (radius == 0) continue;
    EXPECT_EQ(Physics::OverlapSphere(origin, radius).size(), touching) << i;
  }
  // Without this the test could pass on rays that meet nothing.
  EXPECT_GT(hits, 500);
}

TEST_F(PhysicsTest, PoolsKeepOrder) {
  SceneObject* original = World::Create("Coin");
  original->Add<BoxCollider>();
  SceneObject* carrier = World::Create("Carrier");
  carrier->transform()->SetPosition({0, 0, 50});
  ObjectPool::CreatePool(original, 3);
  // Asking for the same pool again must not add three more.
  ObjectPool::CreatePool(original, 3);
  EXPECT_EQ(ObjectPool::Resting(original).size(), 3u);
  EXPECT_EQ(Physics::OverlapSphere({0, 0, 0}, 100).size(), 1u);  // those at rest are not there

  Ref<SceneObject> coin = ObjectPool::Spawn(original, {0, 0, 5}, {1, 0, 0, 0}, carrier);
  EXPECT_EQ(coin->name(), "Coin(Clone)");
  // The place is relative to the new parent: 5 + 50.
  EXPECT_FLOAT_EQ(coin->transform()->position().z, 55);
  ObjectPool::Recycle(coin.get());
  // The second call must do nothing; a coin put to rest twice could be handed out to two owners.
  ObjectPool::Recycle(coin.get());
  EXPECT_EQ(ObjectPool::Resting(original).size(), 3u);
  EXPECT_EQ(coin->parent(), ObjectPool::root());
  EXPECT_EQ(ObjectPool::Spawn(original, carrier), coin.get());
  EXPECT_TRUE(ObjectPool::IsSpawned(coin.get()));

  Ref<SceneObject> copy = World::Instantiate(coin.get());
  // A copy of a spawned coin does not belong to the pool, so recycling destroys it.
  ObjectPool::Recycle(copy.get());
  EXPECT_FALSE(copy);
  ObjectPool::RecycleAllUnder(carrier);
  EXPECT_FALSE(ObjectPool::IsSpawned(coin.get()));
  ObjectPool::Spawn(original, carrier);
  World::Destroy(carrier);  // takes the coin along
  Step();
  // Five are more than the pool was made with, so it has to grow. Index 4 being the last one named
  // also shows that the coin lost with the carrier has left the list.
  for (int i = 0; i < 5; ++i) ObjectPool::Spawn(original)->SetName(std::to_string(i));
  EXPECT_EQ(ObjectPool::Spawned(original)[4]->name(), "4");
  ObjectPool::DestroyPool(original);
  EXPECT_EQ(ObjectPool::root()->transform()->childCount(), 0);
  EXPECT_EQ(World::Find("4"), nullptr);
}

// Leaves an effect below itself when it goes.
class LastWords : public Component {
  COMPONENT(LastWords, Component)
 public:
  SceneObject* effect = nullptr;

 protected:
  // Spawns below an object that is already being destroyed, the hardest moment for the pool to
  // keep its books.
  void OnDestroy() override { ObjectPool::Spawn(effect, object()); }
};
FIELDS(LastWords)

TEST_F(PhysicsTest, PooledObjectsMayGoWithTheirParent) {
  SceneObject* effect = World::Create("Effect");
  ObjectPool::CreatePool(effect, 1);
  const int objects = World::objectCount();
  SceneObject* parent = World::Create("Parent");
  parent->Add<LastWords>()->effect = effect;
  World::Destroy(parent);
  Step();
  // The parent came and went, and the one pooled effect, counted before, went along with it.
  EXPECT_EQ(World::objectCount(), objects - 1);
  EXPECT_TRUE(ObjectPool::Spawned(effect).empty());
  // The pool has nothing left at rest and must make a new one.
  EXPECT_NE(ObjectPool::Spawn(effect), nullptr);
}

// Enable hooks read where their object stands.
class Placed : public Component {
  COMPONENT(Placed, Component)
 public:
  Vec3 seen{0};

 protected:
  void OnEnable() override { seen = transform()->position(); }
};
FIELDS(Placed)

TEST_F(PhysicsTest, PooledObjectsWakeInTheirPlace) {
  SceneObject* original = World::Create("Original");
  original->Add<Placed>();
  SceneObject* parent = World::Create("Parent");
  parent->transform()->SetPosition({1, 0, 0});
  // The first round gets a new object, the second may get the recycled one, whose hook has to run
  // again and must not see z 3.
  for (const float z : {3.0f, 4.0f}) {
    SceneObject* o = ObjectPool::Spawn(original, {0, 0, z}, {1, 0, 0, 0}, parent);
    EXPECT_EQ(o->Get<Placed>()->seen, Vec3(1, 0, z));
    ObjectPool::Recycle(o);
  }
}

}  // namespace
