#pragma once
#include "engine/draw/Renderer.h"

namespace engine {

// Shows a mesh made by code; each part takes the material of its number, or else the last one.
class MeshRenderer : public Renderer {
  COMPONENT(MeshRenderer, Renderer)
 public:
  MeshRef mesh;
  MeshRef shade;  // a simpler one that casts its shadow; null: itself
  struct Simpler {
    float missed;  // metres by which it is off
    MeshRef mesh;
  };
  std::vector<Simpler> simpler;  // for far away, of one part; the finest first
  bool castShadows = true, receiveShadows = true;

  void Collect(DrawList& list, Camera& camera) override;
  Bounds worldBounds() const override;
  // Once it is packed there is nothing left to merge.
  bool canMerge() const override { return !mesh || !mesh->drawnOnly; }

 private:
  Mesh* MeshFor(const Camera& camera) const;
};

Bounds Placed(const Bounds& b, const Mat4& place);

}  // namespace engine
