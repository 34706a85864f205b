#pragma once
#include "engine/physics/Collider.h"

namespace engine {

// Stays round under an uneven scale: the largest axis counts.
class SphereCollider : public Collider {
  COMPONENT(SphereCollider, Collider)
 public:
  Vec3 GetCenter() const { return center; }
  float GetRadius() const { return radius; }
  void SetRadius(float r);
  Convex Shape() const override;

 private:
  Vec3 center{0};
  float radius = 0.5f;
};

}  // namespace engine
