#pragma once
#include <cstdint>

#include "engine/core/Math.h"
#include "engine/draw/Texture.h"

namespace engine {

class FontFace;

// One drawn character. Sizes are in pixels of the size it was drawn at.
struct GlyphPicture {
  int page = 0;
  Rect uv;
  Vec2 offset{0};  // from the pen to its lower left corner
  Vec2 size{0};
};

// Characters drawn once for each size they are needed in, in a few large textures. Each page also
// has a white spot, so that plain shapes are drawn together with texts.
class GlyphAtlas {
 public:
  static const GlyphPicture& Get(const FontFace& face, uint32_t glyph, int pixelSize);
  // Makes the quad that shows a letter, at `at`, one that shows it widened all round by `width`.
  // The number of its page, or -1: there is no letter of this atlas.
  static int Widen(int page, Rect& at, Rect& uv, float width);
  static Vec2 WhitePixel();
  static const TextureRef& PageTexture(int page);  // with all that was added; needs graphics
  // Begins anew when there are many pages: each size of a growing text leaves its letters there.
  static void DropUnused();
  // Grows when the pages began anew: pictures handed out before are no longer there.
  static uint32_t version();
};

}  // namespace engine
