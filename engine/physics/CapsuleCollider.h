#pragma once
#include "engine/physics/Collider.h"

namespace engine {

// An upright tube with round ends, which its height includes.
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
};

}  // namespace engine
