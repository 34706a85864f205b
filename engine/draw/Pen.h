#pragma once
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Renderer.h"
#include "engine/draw/Shaders.h"

namespace engine {

enum class Blend : uint8_t { Solid, Alpha, Add, Multiply };

// How an item is drawn, worked out once.
struct Look {
  uint32_t abilities = 0;
  unsigned texture = 0;
  Blend blend = Blend::Solid;
  bool writesDepth = true, bothSides = false, mirrored = false, pushed = false;
  friend bool operator==(const Look&, const Look&) = default;
};

struct Copy {  // what the programs read for each copy of a mesh
  Vec4 place[3];
  Vec4 tint{1}, emission{0}, tiling{1, 1, 0, 0};
};
void SetRows(Vec4* rows, const Mat4& m);  // the first three, as the programs read places

// Copies of one pass, in the order in which they are drawn.
class CopyBuffer {
 public:
  std::vector<Copy> copies;
  void Upload();
  void Draw(Mesh& mesh, const Mesh::Part& part, size_t first, size_t n) const;  // n of them

 private:
  unsigned buffer_ = 0;
};

// The state of the graphics library that changes from one draw to the next.
class Pen {
 public:
  void Begin();
  void Set(const Look& look);
  void SetJoints(const DrawItem& item) const;
  // Several shapes may shade one spot: the stencil lets only the first of them darken it.
  static void BeginGround();
  static void EndGround();

  // One a frame, while the first screens are up: draws nothing in a look that comes later.
  void DrawAhead();

 private:
  Look look_;
  const Shaders::Program* program_ = nullptr;
};

}  // namespace engine
