#include "engine/ui/GlyphAtlas.h"

#include <ft2build.h>
#include FT_FREETYPE_H

#include <algorithm>
#include <cstdlib>
#include <glm/common.hpp>
#include <iterator>
#include <memory>
#include <span>
#include <unordered_map>
#include <vector>

#include "engine/ui/Fonts.h"

namespace engine {
namespace {

constexpr int kSide = 1024, kMostPages = 8, kKeptPages = 2, kWhite = 8;

struct Free {
  void operator()(uint8_t* bytes) const { std::free(bytes); }
};
struct Page {
  // Rows that nobody has written to yet take no memory.
  std::unique_ptr<uint8_t[], Free> coverage{static_cast<uint8_t*>(std::calloc(kSide, kSide))};
  TextureRef texture;
  int x = kWhite + 1, y = 0, rowHeight = kWhite + 1;
  int dirtyFrom = 0, dirtyTo = kWhite;  // rows that are not uploaded yet
  Page() {
    for (int row = 0; row < kWhite; ++row)
      std::fill_n(coverage.get() + row * kSide, kWhite, uint8_t{255});
  }
};

std::vector<Page> pages;
std::unordered_map<uint64_t, GlyphPicture> pictures;
// By the letter's place and the width; 0: itself.
std::unordered_map<uint64_t, GlyphPicture> widened;
uint32_t atlasVersion = 1;

// Every text fetches its pictures again.
void StartOver() {
  pages.clear();
  pictures.clear();
  widened.clear();
  ++atlasVersion;
}

// Finds room in the last page, row by row.
Page& Room(int width, int height, int& x, int& y) {
  if (pages.empty()) pages.emplace_back();
  Page* page = &pages.back();
  if (page->x + width > kSide) {
    page->y += page->rowHeight;
    page->x = page->rowHeight = 0;
  }
  if (page->y + height > kSide) {
    if (pages.size() >= kMostPages) StartOver();  // rather than growing without end
    page = &pages.emplace_back();
  }
  x = page->x;
  y = page->y;
  page->x += width;
  page->rowHeight = std::max(page->rowHeight, height);
  page->dirtyFrom = std::min(page->dirtyFrom, y);
  page->dirtyTo = std::max(page->dirtyTo, y + height);
  return *page;
}

// The first row is the top one.
Rect Uv(int x, int y, int width, int height) {
  constexpr float s = kSide;
  return {static_cast<float>(x) / s, static_cast<float>(kSide - y - height) / s,
          static_cast<float>(width) / s, static_cast<float>(height) / s};
}

constexpr float kWidthSteps = 8;  // widths differ by parts of a pixel

uint64_t PlaceKey(int page, int x, int y, int widthSteps) {
  return static_cast<uint64_t>(widthSteps) << 32 | static_cast<uint64_t>(page) << 24 |
         static_cast<uint64_t>(y) << 12 | static_cast<uint64_t>(x);
}

// Of the inside of a 6 or a 5 a wide rim leaves a few pixels, which look like dirt: they are
// filled.
void FillSpecks(std::vector<uint8_t>& coverage, int across, float width) {
  constexpr uint8_t kSolid = 250;
  const auto most = static_cast<size_t>(2.25f * width * width);
  const int all = static_cast<int>(coverage.size());
  std::vector<uint8_t> seen(coverage.size());
  std::vector<int> hole;
  for (int start = 0; start < all; ++start) {
    hole.clear();
    const auto reach = [&](int i) {
      if (i < 0 || i >= all || seen[static_cast<size_t>(i)] ||
          coverage[static_cast<size_t>(i)] >= kSolid)
        return;
      seen[static_cast<size_t>(i)] = 1;
      hole.push_back(i);
    };
    reach(start);  // the first one finds all that lies around the letter
    for (size_t next = 0; next < hole.size(); ++next)
      for (const int step : {1, -1, across, -across}) reach(hole[next] + step);
    if (start == 0 || hole.size() > most) continue;
    for (const int i : hole) coverage[static_cast<size_t>(i)] = 255;
  }
}

// How much the letter hides when it is also laid around its place, in eight directions; in sixteen
// where it is wide enough for steps to show at its corners. Its own picture ends in an empty rim.
std::vector<uint8_t> WidenedCoverage(const uint8_t* letter, int w, int h, float width, int margin) {
  constexpr float d = 0.7071f, a1 = 0.9239f, a2 = 0.3827f;
  constexpr Vec2 kAround[] = {{0, 0},    {1, 0},    {-1, 0},   {0, 1},     {0, -1},   {d, d},
                              {-d, d},   {d, -d},   {-d, -d},  {a1, a2},   {a2, a1},  {-a1, a2},
                              {-a2, a1}, {a1, -a2}, {a2, -a1}, {-a1, -a2}, {-a2, -a1}};
  constexpr float kWide = 8;
  const size_t copies = width < kWide ? 9 : std::size(kAround);
  const int allWidth = w + 2 * margin;
  std::vector<float> open(static_cast<size_t>(allWidth) * static_cast<size_t>(h + 2 * margin),
                          1.0f);
  for (const Vec2 direction : std::span(kAround, copies)) {
    const Vec2 way = direction * width + Vec2(static_cast<float>(margin)), whole = glm::floor(way),
               part = way - whole;
    const float a = (1 - part.x) * (1 - part.y) / 255, b = part.x * (1 - part.y) / 255,
                c = (1 - part.x) * part.y / 255, e = part.x * part.y / 255;
    for (int row = 1; row < h; ++row) {
      const uint8_t *here = letter + row * kSide, *above = here - kSide;
      float* to =
          open.data() + (row + static_cast<int>(whole.y)) * allWidth + static_cast<int>(whole.x);
      for (int i = 1; i < w; ++i)
        to[i] *= 1 - (a * here[i] + b * here[i - 1] + c * above[i] + e * above[i - 1]);
    }
  }
  std::vector<uint8_t> coverage(open.size());
  std::transform(open.begin(), open.end(), coverage.begin(),
                 [](float o) { return static_cast<uint8_t>(255.5f - 255 * o); });
  FillSpecks(coverage, allWidth, width);
  return coverage;
}

}  // namespace

uint32_t GlyphAtlas::version() { return atlasVersion; }
void GlyphAtlas::DropUnused() {
  if (pages.size() > kKeptPages) StartOver();
}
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
                    page.coverage.get() + (y + 1 + row) * kSide + x + 1);
      picture.page = static_cast<int>(&page - pages.data());
      picture.uv = Uv(x, y, w + 2, h + 2);  // with the rim, so that its edge is smooth
      picture.offset = {ft->glyph->bitmap_left - 1, ft->glyph->bitmap_top - h - 1};
      picture.size = {w + 2, h + 2};
      widened[PlaceKey(picture.page, x, y, 0)] = picture;
    }
  }
  return pictures[key] = picture;
}

int GlyphAtlas::Widen(int page, Rect& at, Rect& uv, float width) {
  if (page < 0) return -1;
  const int x = static_cast<int>(std::lround(uv.x * kSide)),
            y = static_cast<int>(std::lround((1 - uv.yMax()) * kSide));
  const auto letter = widened.find(PlaceKey(page, x, y, 0));
  if (letter == widened.end() || letter->second.uv != uv || at.width <= 0) return -1;
  const Vec2 size = letter->second.size;
  const float unit = at.width / size.x;
  const int steps = Clamp(static_cast<int>(std::lround(width / unit * kWidthSteps)), 1, 1000);
  const uint64_t key = PlaceKey(page, x, y, steps);
  auto it = widened.find(key);
  if (it == widened.end()) {
    const float pixels = static_cast<float>(steps) / kWidthSteps;
    const int margin = static_cast<int>(std::ceil(pixels));
    const int w = static_cast<int>(size.x), h = static_cast<int>(size.y);
    const int allWidth = w + 2 * margin, allHeight = h + 2 * margin;
    if (allWidth > kSide || allHeight > kSide) return -1;
    const std::vector<uint8_t> coverage = WidenedCoverage(
        pages[static_cast<size_t>(page)].coverage.get() + y * kSide + x, w, h, pixels, margin);
    const uint32_t version = atlasVersion;
    int toX = 0, toY = 0;
    Page& to = Room(allWidth, allHeight, toX, toY);
    if (version != atlasVersion) return -1;  // the letter itself is no longer there
    for (int row = 0; row < allHeight; ++row)
      std::copy_n(coverage.begin() + row * allWidth, allWidth,
                  to.coverage.get() + (toY + row) * kSide + toX);
    GlyphPicture picture;
    picture.page = static_cast<int>(&to - pages.data());
    picture.uv = Uv(toX, toY, allWidth, allHeight);
    picture.offset = Vec2(static_cast<float>(-margin));
    picture.size = {allWidth, allHeight};
    it = widened.emplace(key, picture).first;
  }
  const GlyphPicture& picture = it->second;
  at = {at.x + picture.offset.x * unit, at.y + picture.offset.y * unit, picture.size.x * unit,
        picture.size.y * unit};
  uv = picture.uv;
  return picture.page;
}

const TextureRef& GlyphAtlas::PageTexture(int number) {
  static const TextureRef none;
  if (pages.empty()) pages.emplace_back();
  if (number < 0 || number >= static_cast<int>(pages.size())) return none;
  Page& page = pages[static_cast<size_t>(number)];
  if (page.dirtyFrom >= page.dirtyTo && page.texture) return page.texture;
  if (!page.texture)
    page.texture = Texture::FromCoverage(kSide, kSide, page.coverage.get());
  else if (const int to = std::min(page.dirtyTo, kSide); page.dirtyFrom < to)
    page.texture->Update(0, page.dirtyFrom, kSide, to - page.dirtyFrom,
                         page.coverage.get() + size_t(page.dirtyFrom) * kSide);
  page.dirtyFrom = kSide;
  page.dirtyTo = 0;
  return page.texture;
}

}  // namespace engine
