#pragma once
#include <vector>

#include "engine/draw/Renderer.h"
#include "engine/ui/UiShape.h"

namespace engine {

// What a canvas draws: one mesh, in batches that take one texture and one clip each. A shape joins
// an earlier batch as long as it overlaps nothing drawn in between.
class UiBatches {
 public:
  struct Batch {
    TextureRef texture;  // null: a page of the glyph atlas
    int page = 0;
    int clip = -1;
    Rect bounds;
    int64_t order = 0;
    bool coversAll = false;
    std::vector<uint32_t> indices;
    MaterialRef material;
  };
  struct Piece {
    const UiShape& shape;
    Rect bounds;  // on the canvas
    int clip;
    bool coversAll;
  };

  void Begin();
  void BeginLayer(int64_t order);  // what follows is drawn from this order on
  int64_t PlaceModel();            // the order of a model among the shapes; none joins across it
  void Add(const Piece& piece, const Mat4& place, Color color);
  void End();
  void Clear();
  // For the part of the mesh with the same number.
  const std::vector<Batch>& list() const { return batches_; }
  Mesh& mesh() { return mesh_; }

 private:
  Batch& Find(const UiShape::Run& run, const Piece& piece);
  void AddRun(Batch& batch, const UiShape& shape, size_t run, const Mat4& place, Color color);

  std::vector<Batch> batches_;
  size_t count_ = 0;  // of those in use; the others keep their room
  size_t first_ = 0;  // that may be joined
  int64_t order_ = 0;
  Mesh mesh_;
};

}  // namespace engine
