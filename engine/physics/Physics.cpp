/*
 * Answers rays, swept balls and overlaps, and turns meetings with triggers into Enter, Stay and
 * Exit calls. A query takes the state from Current, sifts it by the packed boxes and by Wanted,
 * and leaves the rest to the exact tests on a Solid, against a convex volume or the triangles of a
 * mesh. Step has FindContacts gather the pairs that meet now, merges them by key with those of the
 * step before, and only then calls listeners. Results are ordered by id, as slot numbers are used
 * again.
 */
#include "engine/physics/Physics.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>
#include <nlohmann/json.hpp>

#include "engine/app/DataCheck.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/TriangleTree.h"
#include "engine/scene/World.h"

// Every collider that is switched on has a slot: its volume in the world, and a box around it that
// lies packed by fours, so that a query passes hundreds of them in a microsecond and looks closely
// at the few that are left. Before a query or a step, the slots of objects that moved are measured
// anew.
namespace engine {
namespace {

using Four = float __attribute__((vector_size(16)));
using FourBits = int __attribute__((vector_size(16)));
using TwoHalves = int64_t __attribute__((vector_size(16)));

// An empty box has its low side at 1e30 and its high side at -1e30, so that it fails the
// comparisons in InArea.
constexpr float kNowhere = 1e30f;
constexpr float kLongest = 1e6f;  // metres; what "any distance" comes to
constexpr float kSlack = 2e-3f;   // around the boxes, for what rounding loses far from the origin
// Metres in one physics step. A mover that gets farther was put there.
constexpr float kLongestStep = 25;

// Slot i lies in group i / 4, lane i % 4: slot 6 is lane 2 of boxes[1].
struct FourBoxes {
  Four side[6];  // low x, y, z, then high x, y, z
};

struct Slot {
  Collider* collider = nullptr;
  Body* body = nullptr;
  uint32_t id = 0;  // grows with each collider that is switched on
  // fresh: `last` holds no centre yet. placed: measured since the last FindContacts, so that the
  // body must be looked up again.
  bool fresh = true, placed = true;
  Convex shape;
  Vec3 last{0}, way{0};  // the centre at the last step, and how far it has come since
};

// What Current compares to find the slots to measure. Version 0 asks for that, as long as no
// Transform reports 0 itself.
struct Watch {
  const Transform* place = nullptr;
  uint32_t version = 0;
};

// Ids 3 and 7 give the key 3 << 32 | 7, whichever was the mover; a is the slot of the smaller id.
struct Contact {
  uint64_t key;  // the smaller id first
  int a, b;
};

// A collider as the exact tests need it.
struct Solid {
  // Refers into the slot and the transform, so it must not outlive a change of either. AnyTriangle
  // needs a tree.
  explicit Solid(const Slot& s)
      : shape(s.shape),
        tree(s.collider->triangles()),
        place(tree ? &s.collider->transform()->localToWorld() : nullptr) {}
  const Convex& shape;
  const TriangleTree* tree;
  const Mat4* place;

  // Calls visit(triangle in the world) for all that may reach into the area, until it answers true.
  template <class F>
  bool AnyTriangle(const Bounds& area, F&& visit) const {
    const glm::mat3 linear(*place);
    // An object flattened to no volume has no inverse; its mesh meets nothing.
    if (determinant(linear) == 0) return false;
    const glm::mat3 back = inverse(linear);
    const Vec3 center = back * (area.center - Vec3((*place)[3]));
    // The box that encloses the turned box: half sizes of 1, turned by 45 degrees about z, become
    // 0.71 + 0.71 = 1.41 in x and y, and 1 in z.
    const Vec3 extents = abs(back[0]) * area.extents.x + abs(back[1]) * area.extents.y +
                         abs(back[2]) * area.extents.z;
    return tree->Any({center, extents}, [&](const TriangleTree::Triangle& t) {
      Vec3 corners[3];
      for (int i = 0; i < 3; ++i) corners[i] = Vec3(*place * Vec4(t.corners[i], 1));
      return visit(Convex::Triangle(corners[0], corners[1], corners[2]), t, back);
    });
  }
};

bool HitByRay(const Solid& solid, Vec3 origin, Vec3 direction, float& distance, Vec3& normal) {
  if (!solid.tree) return solid.shape.Raycast(origin, direction, distance, normal);
  const glm::mat3 linear(*solid.place);
  if (determinant(linear) == 0) return false;
  const glm::mat3 back = inverse(linear);
  // Callers apply their own limit afterwards. The direction below is not brought back to length 1,
  // so that distances stay metres of the world: at scale 2 it has length 0.5, and 6 metres are 3
  // units of the mesh.
  distance = kLongest;
  const auto* triangle =
      solid.tree->Raycast(back * (origin - Vec3((*solid.place)[3])), back * direction, distance);
  // Carried over like this, the seen side stays the seen side in a mirrored object too.
  if (triangle) normal = NormalizeSafe(transpose(back) * triangle->normal);
  return triangle != nullptr;
}

// The box around the shape all along its path: half size 1 and a path of 4 from the origin give
// centre 2 and half size 3, so -1 to 5.
Bounds Around(const Convex& shape, Vec3 path) {
  Bounds b = shape.bounds();
  return {b.center + path * 0.5f, b.extents + abs(path) * 0.5f};
}

bool HitByBall(const Solid& solid, const Convex& ball, Vec3 path, float& fraction, Vec3& normal) {
  if (!solid.tree) return SweepShape(ball, path, solid.shape, fraction, normal);
  fraction = INFINITY;
  solid.AnyTriangle(Around(ball, path),
                    [&](const Convex& triangle, const auto& t, const auto& back) {
                      float f;
                      Vec3 n;
                      // A triangle that the ball would reach from its unseen side is passed over,
                      // unless they touch at the start.
                      if (SweepShape(ball, path, triangle, f, n) && f < fraction &&
                          (f == 0 || dot(transpose(back) * t.normal, path) < 0)) {
                        fraction = f;
                        normal = n;
                      }
                      return fraction == 0;
                    });
  return fraction <= 1;
}

// Whether the mover, which has come along this path, meets the other now or met it on its way.
bool Meet(const Convex& mover, Vec3 path, const Convex& other) {
  if (path == Vec3(0)) return Meet(mover, other);
  Convex before = mover;
  before.center -= path;
  float fraction;
  Vec3 normal;
  return SweepShape(before, path, other, fraction, normal);
}

bool Meet(const Convex& mover, Vec3 path, const Solid& other) {
  if (!other.tree) return Meet(mover, path, other.shape);
  return other.AnyTriangle(Around(mover, -path),
                           [&](const Convex& triangle, const auto&, const auto&) {
                             return Meet(mover, path, triangle);
                           });
}

bool Meet(const Solid& mover, Vec3 path, const Solid& other) {
  if (!mover.tree) return Meet(mover.shape, path, other);
  // Seen from the mover, the other has come the opposite way, so with the roles changed the path
  // changes its sign.
  if (!other.tree) return Meet(other.shape, -path, mover);
  return mover.AnyTriangle(Around(other.shape, -path),
                           [&](const Convex& triangle, const auto&, const auto&) {
                             return Meet(triangle, path, other);
                           });
}

bool Listens(const SceneObject* object) {
  for (const auto& c : object->components())
    if (c->type().hooks & kTrigger) return true;
  return false;
}

}  // namespace

// `slots`, `watches` and the lanes of `boxes` share one index, which Add and Remove keep in step;
// `free` lists the indices that no collider holds.
struct Physics::State {
  std::vector<Slot> slots;
  std::vector<Watch> watches;
  std::vector<FourBoxes> boxes;
  std::vector<int> free;
  uint32_t lastId = 0;
  uint64_t seen = 0;  // changes of places
  bool stale = false, bodiesChanged = false;

  struct Happening {
    Contact contact;
    Event event;
  };
  std::vector<int> movers;
  std::vector<Contact> now, before;
  std::vector<Happening> happenings;
  std::vector<Ref<Component>> listeners;

  void SetBox(size_t i, Vec3 low, Vec3 high) {
    FourBoxes& four = boxes[i / 4];
    for (int axis = 0; axis < 3; ++axis) {
      four.side[axis][i % 4] = low[axis];
      four.side[axis + 3][i % 4] = high[axis];
    }
  }
  void Measure(size_t i) {
    Slot& slot = slots[i];
    slot.shape = slot.collider->Shape();
    slot.placed = true;
    watches[i].version = watches[i].place->version();
    const Bounds b = slot.shape.bounds();
    SetBox(i, b.min() - kSlack, b.max() + kSlack);
  }

  // Calls visit(slot number) for each of the four that passed.
  template <class F>
  static void Each(size_t four, FourBits passed, F&& visit) {
    const auto halves = reinterpret_cast<TwoHalves>(passed);
    if ((halves[0] | halves[1]) == 0) return;
    for (size_t i = 0; i < 4; ++i)
      if (passed[i]) visit(four * 4 + i);
  }
  template <class F>
  void InArea(Vec3 lo, Vec3 hi, F&& visit) const {
    for (size_t i = 0; i < boxes.size(); ++i) {
      const auto& side = boxes[i].side;
      Each(i,
           (side[0] <= hi.x) & (side[3] >= lo.x) & (side[1] <= hi.y) & (side[4] >= lo.y) &
               (side[2] <= hi.z) & (side[5] >= lo.z),
           visit);
    }
  }
  template <class F>
  void OnTheWay(Vec3 from, Vec3 path, float radius, F&& visit) const {
    const Vec3 to = from + path;
    // One box along the axes for the whole path: a ray from (0, 0) to (10, 10) also gets what lies
    // at (9, 1), for the exact test to turn down.
    InArea(min(from, to) - radius, max(from, to) + radius, visit);
  }
  bool Wanted(size_t i, uint32_t layers, bool triggersToo) const {
    const Collider* c = slots[i].collider;
    // Layer 3 is bit 3: a mask of 8 gives 8 >> 3 & 1 = 1.
    return (layers >> c->object()->layer() & 1) && (triggersToo || !c->isTrigger) &&
           c->object()->activeInHierarchy();
  }
  bool Stands(int slot, uint32_t id) const {
    // A slot freed and taken again has another id, so an old contact does not mistake the new
    // collider for its own.
    const Slot& s = slots[static_cast<size_t>(slot)];
    return s.collider && s.id == id;
  }
};

Physics::State& Physics::S() {
  static State state;
  return state;
}

void Physics::Add(Collider* c) {
  State& s = S();
  if (c->slot_ >= 0) return;
  if (s.free.empty()) {
    s.free.push_back(static_cast<int>(s.slots.size()));
    s.slots.emplace_back();
    s.watches.emplace_back();
    // The fifth slot calls for a second group, as 1 * 4 < 5. Its lanes are emptied at once: left
    // at zero they would be boxes at the origin, and visits would reach past the end of `slots`.
    if (s.boxes.size() * 4 < s.slots.size()) {
      s.boxes.emplace_back();
      for (size_t i = 0; i < 4; ++i)
        s.SetBox(s.slots.size() - 1 + i, Vec3(kNowhere), Vec3(-kNowhere));
    }
  }
  c->slot_ = s.free.back();
  s.free.pop_back();
  const auto i = static_cast<size_t>(c->slot_);
  s.slots[i] = {};
  s.slots[i].collider = c;
  s.slots[i].id = ++s.lastId;
  // Version 0 and `stale` put off the measuring to the next Current.
  s.watches[i] = {c->transform(), 0};
  s.stale = true;
}

void Physics::Remove(Collider* c) {
  if (c->slot_ < 0) return;
  State& s = S();
  const auto i = static_cast<size_t>(c->slot_);
  // The slot itself stays, as other colliders and kept contacts hold slot numbers. With its watch
  // emptied, Current no longer follows the transform.
  s.slots[i].collider = nullptr;
  s.watches[i] = {};
  s.SetBox(i, Vec3(kNowhere), Vec3(-kNowhere));
  s.free.push_back(c->slot_);
  c->slot_ = -1;
}

void Physics::Resized(Collider* c) {
  if (c->slot_ < 0) return;
  S().watches[static_cast<size_t>(c->slot_)].version = 0;
  S().stale = true;
}

void Physics::BodiesChanged() { S().bodiesChanged = true; }

Physics::State& Physics::Current() {
  State& s = S();
  // While the count of changes stays the same and nothing is stale, a query costs no look at the
  // watches.
  if (s.stale || s.seen != Transform::changes()) {
    for (size_t i = 0; i < s.watches.size(); ++i)
      if (const Watch& w = s.watches[i]; w.place && w.place->version() != w.version) s.Measure(i);
    s.seen = Transform::changes();
    s.stale = false;
  }
  return s;
}

// ---- queries

bool Physics::Raycast(Vec3 origin, Vec3 direction, float maxDistance, uint32_t layers,
                      RaycastHit& hit, bool triggersToo) {
  const State& s = Current();
  direction = NormalizeSafe(direction);
  if (direction == Vec3(0)) return false;
  // An endless maxDistance would make NaN of each zero in the direction, as infinity times 0.
  float nearest = std::min(maxDistance, kLongest);
  const Slot* found = nullptr;
  s.OnTheWay(origin, direction * nearest, 0, [&](size_t i) {
    if (!s.Wanted(i, layers, triggersToo)) return;
    const Slot& slot = s.slots[i];
    float distance;
    Vec3 normal;
    if (!HitByRay(Solid(slot), origin, direction, distance, normal) || distance > nearest) return;
    // At equal distance the smaller id wins, whatever the slots. If nothing is found, `hit` stays
    // as it was.
    if (found && distance == nearest && slot.id > found->id) return;
    found = &slot;
    nearest = distance;
    hit = {origin + direction * distance, normal, distance, slot.collider};
  });
  return found != nullptr;
}

bool Physics::Raycast(Vec3 origin, Vec3 direction, float maxDistance, uint32_t layers,
                      bool triggersToo) {
  RaycastHit hit;
  return Raycast(origin, direction, maxDistance, layers, hit, triggersToo);
}

std::vector<RaycastHit> Physics::RaycastAll(Vec3 origin, Vec3 direction, float maxDistance,
                                            uint32_t layers, bool triggersToo) {
  const State& s = Current();
  std::vector<RaycastHit> hits;
  direction = NormalizeSafe(direction);
  if (direction == Vec3(0)) return hits;
  const float farthest = std::min(maxDistance, kLongest);
  s.OnTheWay(origin, direction * farthest, 0, [&](size_t i) {
    if (!s.Wanted(i, layers, triggersToo)) return;
    RaycastHit hit;
    if (!HitByRay(Solid(s.slots[i]), origin, direction, hit.distance, hit.normal)) return;
    if (hit.distance > farthest) return;
    hit.point = origin + direction * hit.distance;
    hit.collider = s.slots[i].collider;
    hits.push_back(hit);
  });
  SortHits(hits);
  return hits;
}

bool Physics::Linecast(Vec3 from, Vec3 to, uint32_t layers, bool triggersToo) {
  return Raycast(from, to - from, distance(from, to), layers, triggersToo);
}

std::vector<RaycastHit> Physics::SphereCastAll(Vec3 origin, float radius, Vec3 direction,
                                               float maxDistance, uint32_t layers,
                                               bool triggersToo) {
  const State& s = Current();
  std::vector<RaycastHit> hits;
  direction = NormalizeSafe(direction);
  if (direction == Vec3(0)) return hits;
  const float farthest = std::min(maxDistance, kLongest);
  const Convex ball = Convex::Ball(origin, radius);
  s.OnTheWay(origin, direction * farthest, radius, [&](size_t i) {
    if (!s.Wanted(i, layers, triggersToo)) return;
    RaycastHit hit;
    float fraction;
    if (!HitByBall(Solid(s.slots[i]), ball, direction * farthest, fraction, hit.normal)) return;
    // A ball of radius 0.5 cast from y = 3 down 10 metres to a floor at y = 0 gets fraction 0.25:
    // distance 2.5, its centre at 0.5 and the point at 0.
    hit.distance = fraction * farthest;
    hit.point = origin + direction * hit.distance - hit.normal * radius;
    hit.collider = s.slots[i].collider;
    hits.push_back(hit);
  });
  SortHits(hits);
  return hits;
}

bool Physics::SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                         uint32_t layers, RaycastHit& hit, bool triggersToo) {
  for (const RaycastHit& h :
       SphereCastAll(origin, radius, direction, maxDistance, layers, triggersToo)) {
    // Distance 0 is what the ball touches before it starts; SphereCastAll reports that, but here
    // it would hide what lies ahead.
    if (h.distance == 0) continue;
    hit = h;
    return true;
  }
  return false;
}

void Physics::SortHits(std::vector<RaycastHit>& hits) {
  // Ids need no measuring, so S will do. The colliders must still have their slots.
  const State& s = S();
  const auto id = [&](const RaycastHit& h) {
    return s.slots[static_cast<size_t>(h.collider->slot_)].id;
  };
  std::sort(hits.begin(), hits.end(), [&](const RaycastHit& a, const RaycastHit& b) {
    return a.distance != b.distance ? a.distance < b.distance : id(a) < id(b);
  });
}

std::vector<Collider*> Physics::Overlap(const Convex& area, uint32_t layers, bool triggersToo) {
  const State& s = Current();
  std::vector<Collider*> found;
  const Bounds around = area.bounds();
  s.InArea(around.min(), around.max(), [&](size_t i) {
    if (s.Wanted(i, layers, triggersToo) && Meet(area, Vec3(0), Solid(s.slots[i])))
      found.push_back(s.slots[i].collider);
  });
  std::sort(found.begin(), found.end(), [&](const Collider* a, const Collider* b) {
    return s.slots[static_cast<size_t>(a->slot_)].id < s.slots[static_cast<size_t>(b->slot_)].id;
  });
  return found;
}

std::vector<Collider*> Physics::OverlapSphere(Vec3 center, float radius, uint32_t layers,
                                              bool triggersToo) {
  return Overlap(Convex::Ball(center, radius), layers, triggersToo);
}

std::vector<Collider*> Physics::OverlapBox(Vec3 center, Vec3 halfSizes, Quat rotation,
                                           uint32_t layers, bool triggersToo) {
  glm::mat3 edges = glm::mat3_cast(rotation);
  for (int i = 0; i < 3; ++i) edges[i] *= halfSizes[i];
  return Overlap(Convex::Box(center, edges), layers, triggersToo);
}

bool Physics::LayersCollide(int a, int b) {
  // Bit b of apart[a] is set when the two layers do not meet. The project is read at the first
  // call only; without it each pair collides.
  static const std::vector<uint32_t> apart = [] {
    std::vector<uint32_t> masks(32, 0);
    const auto project = Assets::ReadJson("project");
    if (!project) return masks;
    const auto keepApart = [&](uint32_t first, uint32_t second) {
      for (size_t i = 0; i < 32; ++i) {
        if (first >> i & 1) masks[i] |= second;
        if (second >> i & 1) masks[i] |= first;
      }
    };
    const Json only = project->value("onlyCollide", Json::object());
    for (const auto& [layer, others] : only.items()) {
      // With layers 0 and 3 listed, `rest` loses bits 0 and 3, and what is left is kept apart from
      // `layer`.
      uint32_t rest = Layers::kAll;
      for (const Json& other : others) rest &= ~(1u << Layers::Named(other.get<std::string>()));
      keepApart(1u << Layers::Named(layer), rest);
    }
    const Json pairs = project->value("ignoreCollisions", Json::array());
    for (const Json& pair : pairs) {
      if (!pair.is_array() || pair.size() != 2 || !pair[0].is_string() || !pair[1].is_string()) {
        Log::Error("project, ignoreCollisions: {} is no pair of layers", pair.dump());
        continue;
      }
      const auto mask = [](const std::string& name) {
        return name == "*" ? Layers::kAll : 1u << Layers::Named(name);
      };
      keepApart(mask(pair[0]), mask(pair[1]));
    }
    return masks;
  }();
  return !(apart[static_cast<size_t>(a)] >> b & 1);
}

// The answer is dropped; the call is there to have the project's layer lists read.
[[maybe_unused]] static const bool layersChecked =
    DataCheck::AddCheck("project", [] { Physics::LayersCollide(0, 0); });

// ---- contacts

void Physics::FindContacts() {
  State& s = Current();
  s.movers.clear();
  s.now.clear();
  for (size_t i = 0; i < s.slots.size(); ++i) {
    Slot& slot = s.slots[i];
    if (!slot.collider) continue;
    // Taken for those without a body too, as paths are relative. A fresh one would otherwise seem
    // to come from the origin.
    slot.way = slot.fresh ? Vec3(0) : slot.shape.center - slot.last;
    slot.last = slot.shape.center;
    slot.fresh = false;
    if (slot.placed || s.bodiesChanged) {
      slot.placed = false;
      slot.body = slot.collider->GetInParents<Body>();
      if (slot.body && !slot.body->IsActive()) slot.body = nullptr;
    }
    if (slot.body) s.movers.push_back(static_cast<int>(i));
  }
  s.bodiesChanged = false;

  for (const int mover : s.movers) {
    const Slot& a = s.slots[static_cast<size_t>(mover)];
    const bool fast = a.body->continuous;
    const Bounds around = a.shape.bounds();
    const auto test = [&](size_t i) {
      const Slot& b = s.slots[i];
      // This drops the collider itself too, and parts of one body do not meet each other.
      if (!b.collider || b.body == a.body) return;
      // Two movers are one pair: the fast one looks, or else the older.
      if (b.body && (b.body->continuous != fast ? !fast : b.id < a.id)) return;
      if (!a.collider->isTrigger && !b.collider->isTrigger) return;
      const SceneObject *first = a.collider->object(), *second = b.collider->object();
      if (!LayersCollide(first->layer(), second->layer())) return;
      Vec3 path(0);
      if (fast) {
        // Relative, so that b can be taken as standing still: 3 metres against 2 the same way
        // leave 1. Beyond kLongestStep just the present place is tested.
        path = a.way - b.way;
        if (dot(path, path) > kLongestStep * kLongestStep) path = Vec3(0);
        const Bounds other = b.shape.bounds();
        // `around` is the box at the end of the path, so the middle lies half a path back: a
        // centre that came 4 to reach 10 swept 6 to 10, about 8.
        const Vec3 apart = abs(around.center - path * 0.5f - other.center),
                   reach = around.extents + abs(path) * 0.5f + other.extents + kSlack;
        if (apart.x > reach.x || apart.y > reach.y || apart.z > reach.z) return;
      }
      if (!Listens(first) && !Listens(second)) return;
      if (!Meet(Solid(a), path, Solid(b))) return;
      const auto other = static_cast<int>(i);
      // A pair must get the same key whoever finds it, or Step would take a lasting contact for a
      // new one.
      if (a.id < b.id)
        s.now.push_back({uint64_t{a.id} << 32 | b.id, mover, other});
      else
        s.now.push_back({uint64_t{b.id} << 32 | a.id, other, mover});
    };
    // A fast mover has another path against each collider, so no single box serves for the search.
    // A slow one looks only around its present place, and would miss a fast one that has passed.
    if (fast)
      for (size_t i = 0; i < s.slots.size(); ++i) test(i);
    else
      s.InArea(around.min(), around.max(), test);
  }
  std::sort(s.now.begin(), s.now.end(),
            [](const Contact& a, const Contact& b) { return a.key < b.key; });
}

void Physics::Step() {
  FindContacts();
  State& s = S();
  s.happenings.clear();
  auto old = s.before.begin();
  const auto end = [&](const Contact& c) { s.happenings.push_back({c, Event::Exit}); };
  // Both lists are sorted, so one pass does: keys 1, 2 before and 2, 3 now give Exit for 1, Stay
  // for 2 and Enter for 3.
  for (const Contact& c : s.now) {
    for (; old != s.before.end() && old->key < c.key; ++old) end(*old);
    const bool lasting = old != s.before.end() && old->key == c.key;
    s.happenings.push_back({c, lasting ? Event::Stay : Event::Enter});
    if (lasting) ++old;
  }
  for (; old != s.before.end(); ++old) end(*old);
  std::swap(s.now, s.before);

  // A listener may move, make, switch off or destroy anything.
  for (const auto& [contact, event] : s.happenings) {
    const auto stand = [&] {
      // The upper half of the key is the id at a, the lower that at b. If either collider was
      // switched off since, neither side is told, not even of the Exit.
      return s.Stands(contact.a, static_cast<uint32_t>(contact.key >> 32)) &&
             s.Stands(contact.b, static_cast<uint32_t>(contact.key));
    };
    if (!stand()) continue;
    Collider *a = s.slots[static_cast<size_t>(contact.a)].collider,
             *b = s.slots[static_cast<size_t>(contact.b)].collider;
    Tell(a->object(), b, event);
    // Asked anew, since the first listeners may have removed either one.
    if (stand()) Tell(b->object(), a, event);
  }
  Current();  // what they have moved starts from there
  // A mover that a listener put elsewhere starts the next step there, with no sweep across the
  // gap. A slot freed meanwhile is written too, but Add resets it.
  for (const int mover : s.movers) {
    Slot& slot = s.slots[static_cast<size_t>(mover)];
    slot.last = slot.shape.center;
  }
}

void Physics::Tell(const SceneObject* object, Collider* other, Event event) {
  auto& listeners = S().listeners;
  listeners.clear();
  // Gathered first, as a listener may change the components of this object while the calls run.
  for (const auto& c : object->components())
    if (c->live_ && (c->type().hooks & kTrigger)) listeners.emplace_back(c.get());
  for (const Ref<Component>& c : listeners) {
    // An earlier call may have ended this component or switched `other` off.
    if (!c || !c->live_ || other->slot_ < 0) continue;
    try {
      if (event == Event::Enter)
        c->OnTriggerEnter(other);
      else if (event == Event::Stay)
        c->OnTriggerStay(other);
      else
        c->OnTriggerExit(other);
    } catch (...) {
      // Indexed by the event, so the order must be that of its values. The exception ends here,
      // and the next listeners are still told.
      constexpr const char* kNames[] = {"OnTriggerEnter", "OnTriggerStay", "OnTriggerExit"};
      Log::Exception(c->Path() + "." + kNames[static_cast<int>(event)]);
    }
  }
  listeners.clear();
}

// Kept for its side effect: at start-up it hands Step to World as a phase, and the comma yields
// the true.
const bool Physics::hooked_ = (World::AddPhase(World::kPhysicsStep, "contacts", Step), true);

}  // namespace engine
