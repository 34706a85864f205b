#pragma once
#include "engine/physics/Collider.h"

namespace engine {

class BoxCollider : public Collider {
  COMPONENT(BoxCollider, Collider)
 public:
  Vec3 GetCenter() const { return center; }
  Vec3 GetSize() const { return size; }
  void SetSize(Vec3 s);
  Convex Shape() const override;

 private:
  Vec3 center{0}, size{1};  // in the object's own axes
};

}  // namespace engine
