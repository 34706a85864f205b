#pragma once
#include <cstdint>
#include <vector>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

struct UiVertex {
  Vec2 at{0};
  Vec2 uv{0};
  Color color = Color::White();
  bool ownColor = false;  // keeps its colour; only the graphic's alpha applies
};

// Triangles of one canvas element in its own coordinates, ready to be drawn again while it does not
// change. Runs take one texture each.
class UiShape {
 public:
  static constexpr int kNoPage = -2;
  struct Run {
    TextureRef texture;  // null: a page of the glyph atlas, or no picture at all
    int page = 0;
    uint32_t firstIndex = 0;
  };
  std::vector<UiVertex> vertices;
  std::vector<uint32_t> indices;
  std::vector<Run> runs;
  // The corners of a convex part in which nothing beneath is seen if the graphic's colour is solid.
  std::vector<Vec2> solid;
  bool isInView = true;  // else its picture may come later

  void Clear();
  // Following triangles take this texture, or this page of the glyph atlas.
  void Use(const TextureRef& texture);
  void UsePage(int page);
  // Following ones are plain. Large ones take no picture, which costs the least for each pixel;
  // small ones a white spot of the atlas, so that they are drawn together with texts.
  void UsePlain(float pixels);
  void Quad(Rect at, Rect uv, Color color = Color::White(), bool ownColor = false);
  // A convex outline whose edge fades out over `soft`; call UsePlain before it.
  void Polygon(const std::vector<Vec2>& outline, float soft);
  // Keeps what lies on the side of the line that the normal points to.
  void Cut(Vec2 point, Vec2 normal);
  // Leaves a hole in what is one such outline; both run clockwise. Not where it would reach the
  // edge.
  void Hollow(const std::vector<Vec2>& hole);
  // Keeps a share of the way round, clockwise from the top.
  void CutSector(Vec2 center, float share);
  // Puts copies of all that is there beneath it, moved and in one colour.
  void Underlay(const Vec2* offsets, int count, Color color);
  Rect bounds() const;

 private:
  void FillInside(const std::vector<Vec2>& outline, uint32_t first, uint32_t from, uint32_t to);
  static void Clip(std::vector<UiVertex>& polygon, std::vector<UiVertex>& spare, Vec2 point,
                   Vec2 normal);
};

}  // namespace engine
