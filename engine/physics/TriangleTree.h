#pragma once
#include <memory>
#include <vector>

#include "engine/draw/Mesh.h"

namespace engine {

// A mesh's triangles, sorted so that a ray or a box finds the few it may meet. Local coordinates.
class TriangleTree {
 public:
  struct Triangle {
    Vec3 corners[3];
    Vec3 normal;  // the side that can be seen
  };

  // The same tree for each use of the mesh; `anew` when its triangles have changed. Never null.
  static std::shared_ptr<const TriangleTree> Of(const MeshRef& mesh, bool anew = false);
  TriangleTree() = default;
  explicit TriangleTree(const Mesh& mesh);

  const Bounds& bounds() const { return bounds_; }
  // The nearest triangle that the ray meets from its front; null when there is none within
  // `distance`.
  const Triangle* Raycast(Vec3 origin, Vec3 direction, float& distance) const;
  // Calls visit(triangle) for all that may reach into the area, until it answers true.
  template <class F>
  bool Any(const Bounds& area, F&& visit) const {
    return !nodes_.empty() && Any(0, area.min(), area.max(), visit);
  }

 private:
  struct Node {
    Vec3 min, max;
    int first, count;  // triangles of a leaf; otherwise count is 0, and first is the second child
  };
  int Build(int first, int count);
  template <class F>
  bool Any(int at, const Vec3& lo, const Vec3& hi, F& visit) const {
    const Node& n = nodes_[static_cast<size_t>(at)];
    for (int i = 0; i < 3; ++i)
      if (n.min[i] > hi[i] || n.max[i] < lo[i]) return false;
    if (n.count == 0) return Any(at + 1, lo, hi, visit) || Any(n.first, lo, hi, visit);
    for (int i = n.first; i < n.first + n.count; ++i)
      if (visit(triangles_[static_cast<size_t>(i)])) return true;
    return false;
  }

  std::vector<Triangle> triangles_;
  std::vector<Node> nodes_;
  Bounds bounds_;
};

}  // namespace engine
