#pragma once
#include "engine/physics/Convex.h"
#include "engine/scene/Component.h"

namespace engine {

class TriangleTree;

// A volume that rays and overlaps find, and that reports contacts: see Physics. Nothing is ever
// pushed back by it.
class Collider : public Component {
  COMPONENT(Collider, Component)
 public:
  bool isTrigger = false;

  // The volume as it stands in the world now; for a mesh the box around it.
  virtual Convex Shape() const = 0;
  virtual const TriangleTree* triangles() const { return nullptr; }
  Bounds bounds() const { return Shape().bounds(); }

 protected:
  void OnEnable() override;
  void OnDisable() override;
  void Resized();  // to be called after a change of the volume

 private:
  friend class Physics;
  int slot_ = -1;  // in the list of Physics
};

}  // namespace engine
