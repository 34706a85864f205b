#include "engine/ui/UiBatches.h"

#include <algorithm>

namespace engine {

void UiBatches::Begin() {
  count_ = first_ = 0;
  mesh_.fleeting = true;
  mesh_.vertices.clear();
  mesh_.indices.clear();
  mesh_.parts.clear();
}

void UiBatches::BeginLayer(int64_t order) {
  first_ = count_;
  order_ = order;
}

int64_t UiBatches::PlaceModel() {
  first_ = count_;
  return ++order_;
}

UiBatches::Batch& UiBatches::Find(const UiShape::Run& run, const Piece& piece) {
  for (size_t i = count_; i > first_; --i) {
    Batch& b = batches_[i - 1];
    if (b.texture == run.texture && b.page == run.page && b.clip == piece.clip) return b;
    if (b.bounds.Overlaps(piece.bounds)) break;
  }
  if (count_ == batches_.size()) batches_.emplace_back();
  Batch& b = batches_[count_++];
  b.texture = run.texture;
  b.page = run.page;
  b.clip = piece.clip;
  b.bounds = piece.bounds;
  b.order = ++order_;
  b.coversAll = false;
  b.indices.clear();
  return b;
}

void UiBatches::Add(const Piece& piece, const Mat4& place, Color color) {
  if (piece.coversAll) first_ = count_;
  for (size_t run = 0; run < piece.shape.runs.size(); ++run) {
    Batch& batch = Find(piece.shape.runs[run], piece);
    batch.bounds = Join(batch.bounds, piece.bounds);
    batch.coversAll |= piece.coversAll;
    AddRun(batch, piece.shape, run, place, color);
  }
}

void UiBatches::AddRun(Batch& batch, const UiShape& shape, size_t run, const Mat4& place,
                       Color color) {
  const uint32_t from = shape.runs[run].firstIndex;
  const uint32_t to = run + 1 < shape.runs.size() ? shape.runs[run + 1].firstIndex
                                                  : static_cast<uint32_t>(shape.indices.size());
  if (from == to) return;
  // The vertices of a run lie together.
  const auto [low, high] =
      std::minmax_element(shape.indices.begin() + from, shape.indices.begin() + to);
  const auto base = static_cast<uint32_t>(mesh_.vertices.size());
  const Vec3 x(place[0]), y(place[1]), origin(place[3]);
  const uint32_t plain = PackColor(color.WithAlpha(0));
  for (uint32_t v = *low; v <= *high; ++v) {
    const UiVertex& in = shape.vertices[v];
    Vertex out;
    out.position = origin + x * in.at.x + y * in.at.y;
    out.normal = {0, 0, -1};
    out.uv = in.uv;
    const Color& c = in.color;
    if (!in.ownColor && c.r == 1 && c.g == 1 && c.b == 1)
      out.color = plain | static_cast<uint32_t>(Clamp01(c.a * color.a) * 255 + 0.5f) << 24;
    else
      out.color = PackColor(in.ownColor ? c.WithAlpha(c.a * color.a) : c * color);
    mesh_.vertices.push_back(out);
  }
  for (uint32_t i = from; i < to; ++i) batch.indices.push_back(shape.indices[i] - *low + base);
}

void UiBatches::End() {
  batches_.resize(count_);  // what is no longer needed would keep its pictures
  for (Batch& b : batches_) {
    if (!b.material) b.material = Material::Make(ShaderKind::Ui);
    mesh_.parts.push_back(
        {static_cast<uint32_t>(mesh_.indices.size()), static_cast<uint32_t>(b.indices.size())});
    mesh_.indices.insert(mesh_.indices.end(), b.indices.begin(), b.indices.end());
  }
  mesh_.Changed();
}

void UiBatches::Clear() { batches_.clear(); }

}  // namespace engine
