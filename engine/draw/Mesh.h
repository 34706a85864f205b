#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

struct Vertex {
  Vec3 position;
  Vec3 normal{0, 1, 0};
  Vec2 uv{0};
  uint32_t color = 0xffffffff;  // r in the lowest byte
  uint32_t joint = 0;           // which of the renderer's joints carries it
};
uint32_t PackColor(Color c);

// Triangles, in parts that take one material each. 32-bit indices; clockwise as seen from outside.
// Vertices with a normal of zero are not lit: they show their plain colour.
class Mesh {
 public:
  struct Part {
    uint32_t first = 0, count = 0;  // indices
    Bounds bounds;                  // when known, to leave it out where it isn't seen
    float longest = 0;              // edge; see HasEvenFaces
  };
  std::string name;
  std::vector<Vertex> vertices;
  std::vector<uint32_t> indices;
  std::vector<Part> parts;
  Bounds bounds;
  // It changes all the time: its corners aren't arranged for the graphics side.
  bool fleeting = false;
  // It never changes and is only looked at: once it was drawn, the graphics side alone keeps its
  // triangles.
  bool drawnOnly = false;

  Mesh();
  ~Mesh();
  Mesh(const Mesh&) = delete;
  Mesh& operator=(const Mesh&) = delete;
  void Changed();  // after edits: measures the bounds anew and uploads at the next draw
  // A mirrored place turns the winding round.
  void Add(const Mesh& other, const Mat4& place, int part = 0);
  // Makes it one that is only drawn, and from now on half as large. Plain: without pictures.
  void Pack(bool plain);
  void Bind();                           // the renderer's side
  bool isWide() const { return wide_; }  // with indices of 32 bits; else they have 16
  // Each has one colour and one normal. Measured when first asked for after a change, with the
  // longest edge of each part.
  bool HasEvenFaces();
  static size_t liveCount();
  // Another one after each change; no other mesh ever has it.
  uint64_t state() const { return state_; }

 private:
  void Write(std::string& corners, std::string& order);  // as the graphics side takes them
  unsigned vertexArray_ = 0, vertexBuffer_ = 0, indexBuffer_ = 0;
  size_t vertexCapacity_ = 0, indexCapacity_ = 0;
  std::string packed_, packedIndices_;
  bool uploaded_ = false, measured_ = false, even_ = true, plain_ = false, wide_ = false;
  uint64_t state_;
};
using MeshRef = std::shared_ptr<Mesh>;

}  // namespace engine
