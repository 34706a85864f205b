#include "engine/ui/Image.h"

#include <algorithm>

#include "engine/draw/SharpSprite.h"
#include "engine/ui/GlyphAtlas.h"

namespace engine {

FIELDS(Image, sprite, kind, preserveAspect, onlySprite, fillAmount, corner)

uint64_t Image::State() const {
  return (StateHash() << (sprite ? sprite->number : 0) << (sprite && sprite->isDrawn())
                      << (sprite && IsSharp(*sprite)) << kind << preserveAspect << onlySprite
                      << fillAmount << corner)
      .value();
}

float Image::Natural(int axis) {
  if (!sprite) return 0;
  const Vec4 b = sprite->border;
  if (b != Vec4(0) && kind != ImageKind::Simple) return axis == 0 ? b.x + b.z : b.y + b.w;
  return sprite->size[axis];
}

void Image::Fill(UiShape& shape, const Rect& whole, float scale) {
  Rect rect = whole;
  if (sprite && preserveAspect && sprite->size.x > 0 && sprite->size.y > 0) {
    const float fit = std::min(rect.width / sprite->size.x, rect.height / sprite->size.y);
    const Vec2 size = sprite->size * fit;
    const Vec2 at = rect.center() - size / 2.0f;
    rect = {at.x, at.y, size.x, size.y};
  }
  if (rect.width <= 0 || rect.height <= 0 || (onlySprite && !sprite)) return;
  if (!sprite) {
    FillPlain(shape, rect, scale);
  } else if (!sprite->Ask(shape.isInView)) {
    return;
  } else if (kind != ImageKind::Tiled && (kind == ImageKind::Simple || sprite->border == Vec4(0))) {
    const Vec2 pixels = rect.size() / glm::max(sprite->size, Vec2(1)) * scale;
    const SpriteRef sharp = SharpSprite(sprite, std::min(pixels.x, pixels.y));
    // It takes many times as long to draw: all that is still missing comes first.
    const SpriteRef& shown = sharp->Ask(false) ? sharp : sprite;
    shape.Use(shown->texture());
    shape.Quad(rect, shown->uv());
  } else {
    shape.Use(sprite->texture());
    if (kind == ImageKind::Tiled)
      FillTiled(shape, rect);
    else
      FillSliced(shape, rect);
  }
  if (kind == ImageKind::Filled) shape.CutSector(rect.center(), Clamp01(fillAmount));
}

void Image::FillPlain(UiShape& shape, const Rect& rect, float scale) const {
  const float soft = scale > 0 ? 1 / scale : 1;  // a pixel
  const float radius = std::min(corner, std::min(rect.width, rect.height) / 2);
  shape.UsePlain(rect.width * rect.height * scale * scale);
  if (radius <= 0) {
    const Vec2 white = GlyphAtlas::WhitePixel();
    shape.Quad(rect, {white.x, white.y, 0, 0});
    return;
  }
  static std::vector<Vec2> outline;
  outline.clear();
  // Enough steps that a corner looks round at its size on the screen.
  const int steps = Clamp(static_cast<int>(std::sqrt(radius * scale) * 1.4f), 3, 24);
  const Vec2 centers[4] = {{rect.xMax() - radius, rect.yMax() - radius},
                           {rect.xMax() - radius, rect.y + radius},
                           {rect.x + radius, rect.y + radius},
                           {rect.x + radius, rect.yMax() - radius}};
  // Twice the same point would leave a mark there.
  const auto same = [](Vec2 a, Vec2 b) {
    return std::abs(a.x - b.x) + std::abs(a.y - b.y) < 1e-3f;
  };
  for (int corner4 = 0; corner4 < 4; ++corner4)
    for (int i = 0; i <= steps; ++i) {
      const float part = static_cast<float>(i) / static_cast<float>(steps);
      const float a = kPi / 2 * (1 - static_cast<float>(corner4) - part);
      const Vec2 p = centers[corner4] + radius * Vec2(std::cos(a), std::sin(a));
      if (outline.empty() || !same(p, outline.back())) outline.push_back(p);
    }
  if (outline.size() > 1 && same(outline.front(), outline.back())) outline.pop_back();  // a circle
  shape.Polygon(outline, soft);
}

void Image::FillSliced(UiShape& shape, const Rect& rect) const {
  const Vec4 b = sprite->border;
  // Borders shrink together when there is no room for both.
  const float fx = b.x + b.z > rect.width ? rect.width / (b.x + b.z) : 1;
  const float fy = b.y + b.w > rect.height ? rect.height / (b.y + b.w) : 1;
  const float x[4] = {rect.x, rect.x + b.x * fx, rect.xMax() - b.z * fx, rect.xMax()};
  const float y[4] = {rect.y, rect.y + b.y * fy, rect.yMax() - b.w * fy, rect.yMax()};
  const Vec2 texel = sprite->uv().size() / glm::max(sprite->size, Vec2(1));
  const float u[4] = {sprite->uv().x, sprite->uv().x + sprite->border.x * texel.x,
                      sprite->uv().xMax() - sprite->border.z * texel.x, sprite->uv().xMax()};
  const float v[4] = {sprite->uv().y, sprite->uv().y + sprite->border.y * texel.y,
                      sprite->uv().yMax() - sprite->border.w * texel.y, sprite->uv().yMax()};
  for (int i = 0; i < 3; ++i)
    for (int j = 0; j < 3; ++j)
      if (x[i + 1] > x[i] && y[j + 1] > y[j])
        shape.Quad({x[i], y[j], x[i + 1] - x[i], y[j + 1] - y[j]},
                   {u[i], v[j], u[i + 1] - u[i], v[j + 1] - v[j]});
}

void Image::FillTiled(UiShape& shape, const Rect& rect) const {
  // Never so many tiles that a tiny picture on a large area stalls the frame.
  const Vec2 tile = glm::max(sprite->size, rect.size() / 100.0f);
  for (float y = 0; y < rect.height - 1e-3f; y += tile.y)
    for (float x = 0; x < rect.width - 1e-3f; x += tile.x) {
      const Vec2 size = glm::min(tile, rect.size() - Vec2(x, y));
      const Vec2 part = size / tile * sprite->uv().size();
      shape.Quad({rect.x + x, rect.y + y, size.x, size.y},
                 {sprite->uv().x, sprite->uv().y, part.x, part.y});
    }
}

}  // namespace engine
