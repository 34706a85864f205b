/*
 * Keeps a picture of the leading elements of a canvas that have stood still, and puts it into
 * later frames in their place. Ask compares this frame's marks with the last ones and says how
 * many elements the picture stands for. If it is not drawn yet, these must be drawn into its
 * framebuffer and Take called before Show. Take sorts the picture into tiles: Show copies the
 * solid ones and blends the rims.
 */
#include "engine/draw/Foreground.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Clock.h"

namespace engine {

// Frames after which an element counts as standing; after which those that came to rest since are
// taken into the picture too; and after which one that nobody needs gives its room back.
static constexpr int64_t kStanding = 12, kAnew = 24, kForgotten = 120;
static constexpr size_t kFew = 6;  // elements that cost no more than their picture
static constexpr int kTile = 16;   // pixels

size_t Foreground::Ask(const Look& look, std::span<const uint64_t> marks) {
  const int64_t now = Clock::frame();
  // A second call within one frame gets 0 and leaves the state alone, so one look at most is
  // served per frame.
  if (marks.size() < kFew || asked_ == now) return 0;
  // A skipped frame counts as a change, for nobody watched the marks in it.
  const bool same = asked_ + 1 == now && look.camera == look_.camera && look.width == look_.width &&
                    look.height == look_.height && look.lens == look_.lens;
  asked_ = now;
  look_ = look;
  if (!same) elements_.clear();
  drawn_ = drawn_ && same;
  elements_.resize(marks.size(), {0, now});
  // Elements are known by their index alone: one put in between shifts those behind it, and their
  // waiting starts over.
  for (size_t i = 0; i < marks.size(); ++i)
    if (elements_[i].mark != marks[i]) elements_[i] = {marks[i], now};
  const auto moving =
      std::ranges::find_if(elements_, [&](const Element& e) { return now - e.since < kStanding; });
  // Only the unbroken run from the start counts; what stands behind a moving element is left out.
  const auto standing = static_cast<size_t>(moving - elements_.begin());
  // What is shown must still be the beginning of the marks; the size is checked first, as the
  // comparison would read past a shorter list. Newly standing elements wait: with a picture from
  // frame 100, they are taken in at frame 124 at the soonest.
  drawn_ = drawn_ && shown_.size() <= marks.size() &&
           std::equal(shown_.begin(), shown_.end(), marks.begin()) &&
           (standing <= shown_.size() || now - drawnIn_ < kAnew);
  if (drawn_) return shown_.size();
  if (standing < kFew) return 0;
  shown_.assign(marks.begin(), marks.begin() + static_cast<std::ptrdiff_t>(standing));
  drawnIn_ = now;
  if (!picture_ || picture_->width() != look.width || picture_->height() != look.height)
    picture_ = Texture::MakeTarget(look.width, look.height, false);
  return standing;
}

// Joins neighbours of one kind, and then rows that are alike.
void Foreground::AddRuns(const std::vector<char>& kinds, char kind, int y,
                         std::vector<Area>& to) const {
  const int top = std::min(y + kTile, look_.height);
  for (size_t i = 0; i < kinds.size();) {
    size_t end = i;
    while (end < kinds.size() && kinds[end] == kind) ++end;
    if (end > i) {
      const Area a{static_cast<int>(i) * kTile, y,
                   std::min(static_cast<int>(end) * kTile, look_.width), top};
      // Only an area that ends where this row begins can grow, so rows must come from the bottom
      // up. Areas of one kind never overlap, else rims would be blended twice.
      const auto below = std::ranges::find_if(
          to, [&](const Area& b) { return b.top == y && b.x == a.x && b.right == a.right; });
      if (below != to.end())
        below->top = top;
      else
        to.push_back(a);
    }
    // Without a run, end is still i, and the loop has to step on by itself.
    i = std::max(end, i + 1);
  }
}

void Foreground::Take() {
  enum : char { kNothing, kRim, kSolid };
  const int width = look_.width;
  static std::vector<uint32_t> rows;
  rows.resize(static_cast<size_t>(width * kTile));
  std::vector<char> kinds(static_cast<size_t>((width + kTile - 1) / kTile));
  std::vector<Area> rims;
  solid_.clear();
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer());
  for (int y = 0; y < look_.height; y += kTile) {
    const int high = std::min(kTile, look_.height - y);
    // This format puts alpha into the top byte of each number, on which the test for solid tiles
    // relies.
    glReadPixels(0, y, width, high, GL_BGRA, GL_UNSIGNED_INT_8_8_8_8_REV, rows.data());
    for (size_t i = 0; i < kinds.size(); ++i) {
      uint32_t any = 0, all = UINT32_MAX;
      const int from = static_cast<int>(i) * kTile, to = std::min(from + kTile, width);
      for (int row = 0; row < high; ++row)
        for (int x = from; x < to; ++x) {
          const uint32_t pixel = rows[static_cast<size_t>(row * width + x)];
          any |= pixel;
          all &= pixel;
        }
      // One pixel with alpha 0xfe is enough to make the tile a rim. Tiles whose pixels are all 0
      // go into neither list.
      kinds[i] = all >> 24 == 0xff ? kSolid : any ? kRim : kNothing;
    }
    AddRuns(kinds, kSolid, y, solid_);
    AddRuns(kinds, kRim, y, rims);
  }
  MakeRims(rims);
  drawn_ = true;
}

void Foreground::MakeRims(const std::vector<Area>& rims) {
  const Vec2 size(look_.width, look_.height);
  rims_.fleeting = true;
  rims_.vertices.clear();
  rims_.indices.clear();
  for (const Area& a : rims) {
    const auto first = static_cast<uint32_t>(rims_.vertices.size());
    for (const Vec2 corner :
         {Vec2(a.x, a.y), Vec2(a.x, a.top), Vec2(a.right, a.top), Vec2(a.right, a.y)}) {
      // From pixels to 0 to 1 for the texture, then to -1 to 1 for the place: 200 of 800 gives
      // 0.25 and -0.5.
      const Vec2 at = corner / size;
      rims_.vertices.push_back({Vec3(at * 2.0f - 1.0f, 0), Vec3(0), at});
    }
    for (const uint32_t k : {0u, 1u, 2u, 0u, 2u, 3u}) rims_.indices.push_back(first + k);
  }
  rims_.parts = {{0, static_cast<uint32_t>(rims_.indices.size())}};
  rims_.Changed();
}

// A window's rows lie in memory the other way round, so there the picture stands on its head: each
// copy is a plain one.
void Foreground::Show(unsigned framebuffer, Pen& pen) {
  const bool upright = framebuffer != 0;
  if (!rims_.indices.empty()) {
    Shaders::SetFrame({});
    copy_.copies.resize(1);
    SetRows(copy_.copies[0].place, glm::scale(Mat4(1), {1, upright ? 1 : -1, 1}));
    copy_.Upload();
    pen.Begin();
    // Mirroring turns the winding of the triangles round, so both sides have to be drawn.
    pen.Set({.abilities = Shaders::kTexture | Shaders::kOneColor,
             .texture = picture_->id(),
             .blend = Blend::Painted,
             .writesDepth = false,
             .bothSides = true});
    copy_.Draw(rims_, rims_.parts[0], 0, 1);
  }
  // Only the reading side changes here: the copies go to the framebuffer bound for drawing, which
  // the caller must have bound before.
  glBindFramebuffer(GL_READ_FRAMEBUFFER, picture_->framebuffer());
  // Swapped ends mirror the copy: at a height of 600, rows 0 to 16 go to 600 to 584.
  for (const Area& a : solid_)
    glBlitFramebuffer(a.x, a.y, a.right, a.top, a.x, upright ? a.y : look_.height - a.y, a.right,
                      upright ? a.top : look_.height - a.top, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
}

void Foreground::Tidy() {
  // Last asked in frame 500, it goes in frame 621. The flag falls with it, since Show needs the
  // picture.
  if (picture_ && Clock::frame() - asked_ > kForgotten) picture_ = nullptr, drawn_ = false;
}

}  // namespace engine
