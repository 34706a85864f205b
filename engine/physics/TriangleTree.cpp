#include "engine/physics/TriangleTree.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <unordered_map>

namespace engine {
namespace {
constexpr int kLeaf = 4;

struct Shared {
  std::weak_ptr<Mesh> mesh;
  std::weak_ptr<const TriangleTree> tree;
};
}  // namespace

std::shared_ptr<const TriangleTree> TriangleTree::Of(const MeshRef& mesh, bool anew) {
  static std::unordered_map<const Mesh*, Shared> all;
  if (!mesh) return std::make_shared<const TriangleTree>();
  Shared& shared = all[mesh.get()];
  // A new mesh may lie where a freed one was.
  if (auto tree = shared.tree.lock(); tree && !anew && shared.mesh.lock() == mesh) return tree;
  auto tree = std::make_shared<const TriangleTree>(*mesh);
  shared = {mesh, tree};
  std::erase_if(all, [](const auto& entry) { return entry.second.tree.expired(); });
  return tree;
}

TriangleTree::TriangleTree(const Mesh& mesh) {
  triangles_.reserve(mesh.indices.size() / 3);
  for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
    const Vertex *a = &mesh.vertices.at(mesh.indices[i]),
                 *b = &mesh.vertices.at(mesh.indices[i + 1]),
                 *c = &mesh.vertices.at(mesh.indices[i + 2]);
    Triangle t{{a->position, b->position, c->position}, {}};
    t.normal = NormalizeSafe(cross(t.corners[1] - t.corners[0], t.corners[2] - t.corners[0]));
    if (t.normal == Vec3(0)) continue;
    if (dot(t.normal, a->normal + b->normal + c->normal) < 0) t.normal = -t.normal;
    triangles_.push_back(t);
  }
  if (triangles_.empty()) return;
  Build(0, static_cast<int>(triangles_.size()));
  bounds_ = {(nodes_[0].min + nodes_[0].max) * 0.5f, (nodes_[0].max - nodes_[0].min) * 0.5f};
}

int TriangleTree::Build(int first, int count) {
  const int at = static_cast<int>(nodes_.size());
  Node node{Vec3(INFINITY), Vec3(-INFINITY), first, count};
  const auto begin = triangles_.begin() + first;
  for (auto t = begin; t != begin + count; ++t)
    for (const Vec3& corner : t->corners) {
      node.min = min(node.min, corner);
      node.max = max(node.max, corner);
    }
  nodes_.push_back(node);
  if (count <= kLeaf) return at;

  const Vec3 size = node.max - node.min;
  const int axis = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
  const auto middle = [axis](const Triangle& t) {
    return t.corners[0][axis] + t.corners[1][axis] + t.corners[2][axis];
  };
  std::nth_element(begin, begin + count / 2, begin + count,
                   [&](const Triangle& a, const Triangle& b) { return middle(a) < middle(b); });
  Build(first, count / 2);
  const int second = Build(first + count / 2, count - count / 2);
  nodes_[static_cast<size_t>(at)].first = second;
  nodes_[static_cast<size_t>(at)].count = 0;
  return at;
}

const TriangleTree::Triangle* TriangleTree::Raycast(Vec3 origin, Vec3 direction,
                                                    float& distance) const {
  const Triangle* found = nullptr;
  if (nodes_.empty()) return found;
  const auto enters = [&](const Node& n) {
    float enter = 0, leave = distance;
    for (int i = 0; i < 3; ++i) {
      if (direction[i] == 0) {
        if (origin[i] < n.min[i] || origin[i] > n.max[i]) return false;
        continue;
      }
      const float a = (n.min[i] - origin[i]) / direction[i],
                  b = (n.max[i] - origin[i]) / direction[i];
      enter = std::max(enter, std::min(a, b));
      leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave * 1.00001f + 1e-5f;
  };
  int open[64], count = 0;
  open[count++] = 0;
  while (count > 0) {
    const int at = open[--count];
    const Node& n = nodes_[static_cast<size_t>(at)];
    if (!enters(n)) continue;
    if (n.count == 0) {
      open[count++] = n.first;
      open[count++] = at + 1;
      continue;
    }
    for (int i = n.first; i < n.first + n.count; ++i) {
      const Triangle& t = triangles_[static_cast<size_t>(i)];
      const float speed = dot(direction, t.normal);
      if (speed >= 0) continue;  // along it or from behind
      const float d = dot(t.corners[0] - origin, t.normal) / speed;
      if (d < 0 || d > distance) continue;
      // Seen from the origin, the ray passes on the same side of all three edges. Neighbours
      // compute the same number for a shared edge, so that no ray slips through between them.
      const Vec3 a = t.corners[0] - origin, b = t.corners[1] - origin, c = t.corners[2] - origin;
      const float u = dot(direction, cross(b, c)), v = dot(direction, cross(c, a)),
                  w = dot(direction, cross(a, b));
      if ((u < 0 || v < 0 || w < 0) && (u > 0 || v > 0 || w > 0)) continue;
      if (found && d == distance && &t > found) continue;
      distance = d;
      found = &t;
    }
  }
  return found;
}

}  // namespace engine
