#pragma once
#include <vector>

#include "engine/draw/Renderer.h"

namespace engine {

// A band through points that code sets, its flat side towards the camera: a rope, a line on the
// ground. It needs a material.
class RibbonRenderer : public Renderer {
  COMPONENT(RibbonRenderer, Renderer)
 public:
  float width = 0.1f;
  Color color;
  bool closed = false;
  bool worldSpace = true;  // else the points are measured from the object
  std::vector<Vec3> points;

  void Collect(DrawList& list, Camera& camera) override;

 private:
  void Build(Vec3 eye);
  Mesh mesh_;
};

}  // namespace engine
