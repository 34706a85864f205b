#pragma once
#include <memory>

#include "engine/draw/Mesh.h"
#include "engine/physics/Collider.h"

namespace engine {

// The surface of a mesh, as for the merged walls of the course. Rays meet only the side that can be
// seen, so that one which starts inside gets out.
class MeshCollider : public Collider {
  COMPONENT(MeshCollider, Collider)
 public:
  void SetMesh(MeshRef m);  // again after its triangles changed
  Convex Shape() const override;
  const TriangleTree* triangles() const override { return tree_.get(); }

 protected:
  void OnEnable() override;

 private:
  MeshRef mesh;
  std::shared_ptr<const TriangleTree> tree_;
};

}  // namespace engine
