#include "engine/ui/RawImage.h"

#include "engine/ui/GlyphAtlas.h"

namespace engine {

FIELDS(RawImage, texture, uvRect)

void RawImage::Fill(UiShape& shape, const Rect& rect, float) {
  shape.Use(texture);
  const Vec2 white = GlyphAtlas::WhitePixel();
  shape.Quad(rect, texture ? uvRect : Rect{white.x, white.y, 0, 0});
}

uint64_t RawImage::State() const { return (StateHash() << texture.get() << uvRect).value(); }

}  // namespace engine
