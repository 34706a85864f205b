#include "engine/ui/GlyphAtlas.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <unordered_map>
#include <vector>

#include "engine/core/Log.h"
#include "engine/ui/Fonts.h"

namespace engine {
namespace {

constexpr int kSide = 1024, kMostPages = 8, kWhite = 8;

struct Page {
  std::vector<uint8_t> coverage = std::vector<uint8_t>(size_t{kSide} * kSide);
  TextureRef texture;
  int x = kWhite + 1, y = 0, rowHeight = kWhite + 1;
  int dirtyFrom = 0, dirtyTo = kWhite;  // rows that are not uploaded yet
  Page() {
    for (int row = 0; row < kWhite; ++row)
      std::fill_n(coverage.begin() + row * kSide, kWhite, uint8_t{255});
  }
};

std::vector<Page> pages;
std::unordered_map<uint64_t, GlyphPicture> pictures;
uint32_t atlasVersion = 1;

// Finds room in the last page, row by row.
Page& Room(int width, int height, int& x, int& y) {
  if (pages.empty()) pages.emplace_back();
  Page* page = &pages.back();
  if (page->x + width > kSide) {
    page->y += page->rowHeight;
    page->x = page->rowHeight = 0;
  }
  if (page->y + height > kSide) {
    if (pages.size() >= kMostPages) {
      // Starts over rather than growing without end; every text fetches its pictures again.
      pages.clear();
      pictures.clear();
      ++atlasVersion;
    }
    page = &pages.emplace_back();
  }
  x = page->x;
  y = page->y;
  page->x += width;
  page->rowHeight = std::max(page->rowHeight, height);
  return *page;
}

}  // namespace

uint32_t GlyphAtlas::version() { return atlasVersion; }
Vec2 GlyphAtlas::WhitePixel() { return {kWhite / 2.0f / kSide, 1 - kWhite / 2.0f / kSide}; }

const GlyphPicture& GlyphAtlas::Get(const FontFace& face, uint32_t glyph, int pixelSize) {
  const uint64_t key =
      static_cast<uint64_t>(face.number()) << 48 | static_cast<uint64_t>(pixelSize) << 32 | glyph;
  if (const auto it = pictures.find(key); it != pictures.end()) return it->second;
  GlyphPicture picture;
  FT_Face ft = face.face();
  FT_Set_Pixel_Sizes(ft, 0, static_cast<FT_UInt>(pixelSize));
  if (FT_Load_Glyph(ft, glyph, FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) == 0) {
    const FT_Bitmap& map = ft->glyph->bitmap;
    const int w = static_cast<int>(map.width), h = static_cast<int>(map.rows);
    if (w > 0 && h > 0 && w + 2 <= kSide && h + 2 <= kSide) {
      int x = 0, y = 0;
      Page& page = Room(w + 2, h + 2, x, y);  // an empty rim keeps neighbours apart
      for (int row = 0; row < h; ++row)
        std::copy_n(map.buffer + row * map.pitch, w,
                    page.coverage.begin() + (y + 1 + row) * kSide + x + 1);
      page.dirtyFrom = std::min(page.dirtyFrom, y);
      page.dirtyTo = std::max(page.dirtyTo, y + h + 2);
      picture.page = static_cast<int>(&page - pages.data());
      const float s = kSide;
      // The rim belongs to the picture, so that its edge is smooth. The first row is the top one.
      picture.uv = {static_cast<float>(x) / s, 1 - static_cast<float>(y + h + 2) / s,
                    static_cast<float>(w + 2) / s, static_cast<float>(h + 2) / s};
      picture.offset = {ft->glyph->bitmap_left - 1, ft->glyph->bitmap_top - h - 1};
      picture.size = {w + 2, h + 2};
    }
  }
  return pictures[key] = picture;
}

const TextureRef& GlyphAtlas::PageTexture(int number) {
  static const TextureRef none;
  if (pages.empty()) pages.emplace_back();
  if (number < 0 || number >= static_cast<int>(pages.size())) return none;
  Page& page = pages[static_cast<size_t>(number)];
  if (page.dirtyFrom >= page.dirtyTo && page.texture) return page.texture;
  if (!page.texture)
    page.texture = Texture::FromCoverage(kSide, kSide, page.coverage.data());
  else if (const int to = std::min(page.dirtyTo, kSide); page.dirtyFrom < to)
    page.texture->Update(0, page.dirtyFrom, kSide, to - page.dirtyFrom,
                         page.coverage.data() + size_t(page.dirtyFrom) * kSide);
  page.dirtyFrom = kSide;
  page.dirtyTo = 0;
  return page.texture;
}

}  // namespace engine
