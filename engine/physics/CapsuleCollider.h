#pragma once
#include "engine/core/Names.h"
#include "engine/physics/Collider.h"

namespace engine {

NAMED_ENUM(CapsuleAxis, X, Y, Z)

// A tube with round ends along one of the object's axes; the height includes the ends.
class CapsuleCollider : public Collider {
  COMPONENT(CapsuleCollider, Collider)
 public:
  Vec3 GetCenter() const { return center; }
  float GetRadius() const { return radius; }
  float GetHeight() const { return height; }
  void SetRadius(float r);
  void SetHeight(float h);
  Convex Shape() const override;

 private:
  Vec3 center{0};
  float radius = 0.5f, height = 2;
  CapsuleAxis axis = CapsuleAxis::Y;
};

}  // namespace engine
