#pragma once
#include <vector>

#include "engine/core/Curve.h"
#include "engine/draw/Renderer.h"

namespace engine {

struct RibbonPoint {
  Vec3 position{0};
  float width = 0.1f;
  Color color;
};
// A band through the points whose flat side turns towards the eye.
void BuildRibbon(Mesh& mesh, const std::vector<RibbonPoint>& points, bool closed, Vec3 eye);

// A band through points that code sets: a rope, a line on the ground.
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
  std::vector<RibbonPoint> band_;
  Mesh mesh_;
};

// Leaves a fading band behind where its object has been.
class TrailRenderer : public Renderer {
  COMPONENT(TrailRenderer, Renderer)
 public:
  float time = 0.6f;         // seconds until a part fades
  float minDistance = 0.1f;  // metres between its points
  float width = 0.4f;
  Curve widthOverLength;  // 0: at the object, 1: at the end
  Gradient colorOverLength;
  bool emitting = true;

  void Clear() { trail_.clear(); }
  void Collect(DrawList& list, Camera& camera) override;

 protected:
  void OnEnable() override;
  void OnLateUpdate() override;

 private:
  struct Point {
    Vec3 position;
    double made;
  };
  std::vector<Point> trail_;  // the oldest first
  std::vector<RibbonPoint> band_;
  Mesh mesh_;
};

}  // namespace engine
