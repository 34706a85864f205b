#pragma once
#include <cstdint>
#include <limits>
#include <vector>

#include "engine/core/Layers.h"
#include "engine/core/Math.h"

namespace engine {

class Collider;
class SceneObject;
struct Convex;

struct RaycastHit {
  Vec3 point{0}, normal{0};
  float distance = 0;
  Collider* collider = nullptr;
};

// Queries and contacts of colliders; there are no forces.
//
// Queries see every collider as it stands at that moment: moved, switched or destroyed a line
// before. A ray or ball does not report a collider in which it starts (but see SphereCastAll).
// Results of equal distance come in the order in which the colliders were switched on.
//
// Contacts arise in each physics step between a mover (see Body) and any other collider, when one
// of them is a trigger and their layers meet. The components on both colliders' own objects hear of
// it: OnTriggerEnter in the first step, OnTriggerStay in each further one, OnTriggerExit in the
// first step apart. A collider that is switched off or destroyed leaves silently, and enters anew
// when it comes back. Components that are switched off hear nothing.
class Physics {
 public:
  static constexpr float kFar = std::numeric_limits<float>::infinity();

  static bool Raycast(Vec3 origin, Vec3 direction, float maxDistance, uint32_t layers,
                      RaycastHit& hit, bool triggersToo = true);
  static bool Raycast(Vec3 origin, Vec3 direction, float maxDistance = kFar,
                      uint32_t layers = Layers::kAll, bool triggersToo = true);
  // Nearest first.
  static std::vector<RaycastHit> RaycastAll(Vec3 origin, Vec3 direction, float maxDistance,
                                            uint32_t layers, bool triggersToo = true);
  static bool Linecast(Vec3 from, Vec3 to, uint32_t layers = Layers::kAll, bool triggersToo = true);

  // A ball on its way. The distance is how far it gets.
  static bool SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                         uint32_t layers, RaycastHit& hit, bool triggersToo = true);
  // Nearest first. Colliders that the ball touches from the start come with distance 0.
  static std::vector<RaycastHit> SphereCastAll(Vec3 origin, float radius, Vec3 direction,
                                               float maxDistance, uint32_t layers,
                                               bool triggersToo = true);

  // In the order in which the colliders were switched on.
  static std::vector<Collider*> OverlapSphere(Vec3 center, float radius,
                                              uint32_t layers = Layers::kAll,
                                              bool triggersToo = true);
  static std::vector<Collider*> OverlapBox(Vec3 center, Vec3 halfSizes,
                                           Quat rotation = {1, 0, 0, 0},
                                           uint32_t layers = Layers::kAll, bool triggersToo = true);

  // Whether colliders on these layers make contacts: "ignoreCollisions" and "onlyCollide" in
  // assets/project.json.
  static bool LayersCollide(int a, int b);

 private:
  friend class Collider;
  friend class Body;
  struct State;
  static State& S();
  static void Add(Collider* c);
  static void Remove(Collider* c);
  static void Resized(Collider* c);
  static void BodiesChanged();
  static State& Current();  // with every collider's place as of now
  static void SortHits(std::vector<RaycastHit>& hits);
  static std::vector<Collider*> Overlap(const Convex& area, uint32_t layers, bool triggersToo);
  static void Step();
  static void FindContacts();
  enum class Event { Enter, Stay, Exit };
  static void Tell(const SceneObject* object, Collider* other, Event event);
  static const bool hooked_;
};

}  // namespace engine
