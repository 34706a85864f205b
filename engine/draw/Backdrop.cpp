#include "engine/draw/Backdrop.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cstring>

#include "engine/core/Clock.h"
#include "engine/draw/RenderSettings.h"

namespace engine {

// Frames after which a thing counts as standing, and one that did so from the first picture on;
// and after which things that came to rest since are drawn into the backdrop too.
static constexpr int64_t kStanding = 20, kFromTheFirst = 2, kAnew = 120;

static bool Same(const Backdrop::Look& a, const Backdrop::Look& b) {
  return a.camera == b.camera && a.width == b.width && a.height == b.height &&
         a.background == b.background && std::memcmp(&a.frame, &b.frame, sizeof a.frame) == 0;
}

// Things keep the frame since when they stand.
void Backdrop::Watch(std::span<const uint64_t> marks, int64_t now) {
  std::swap(things_, before_);
  things_.clear();
  const int64_t since = before_.empty() ? now - kStanding + kFromTheFirst : now;
  for (const uint64_t mark : marks)
    if (mark) things_.push_back({mark, since});
  std::ranges::sort(things_, {}, &Thing::mark);
  auto old = before_.begin();
  for (Thing& t : things_) {
    while (old != before_.end() && old->mark < t.mark) ++old;
    if (old != before_.end() && old->mark == t.mark) t.since = old->since;
  }
}

void Backdrop::MakeRoom(int width, int height) {
  if (picture_ && picture_->width() == width && picture_->height() == height) return;
  picture_ = Texture::MakeTarget(width, height);
  drawn_ = false;
}

bool Backdrop::Ask(const Look& look, std::span<const uint64_t> marks, std::vector<char>& still) {
  const int64_t now = Clock::frame();
  if (asked_ == now) return false;  // there are two such cameras
  if (asked_ + 1 != now) things_.clear();
  const bool rests = asked_ + 1 == now && Same(look, look_);
  asked_ = now;
  look_ = look;
  Watch(marks, now);
  if (!rests) {
    drawn_ = false;
    return false;
  }
  const auto stands = [&](const Thing& t) { return now - t.since >= kStanding; };
  drawn_ = drawn_ && std::ranges::includes(things_, shown_, {}, &Thing::mark);
  if (drawn_ && now - drawnIn_ >= kAnew) {
    drawnIn_ = now;
    const auto standing = std::ranges::count_if(things_, stands);
    drawn_ = static_cast<size_t>(standing) == shown_.size();
  }
  if (!drawn_) {
    shown_.clear();
    for (const Thing& t : things_)
      if (stands(t)) shown_.push_back(t.mark);
    if (shown_.empty()) return false;
    MakeRoom(look.width, look.height);
    drawnIn_ = now;
  }
  still.clear();
  for (const uint64_t mark : marks) still.push_back(std::ranges::binary_search(shown_, mark));
  return true;
}

// A window's rows lie in memory the other way round. Copied so that they stay as they are, each
// copy is a plain one.
static void CopyAll(unsigned from, unsigned to, int width, int height) {
  const int first = from && to ? 0 : height, last = height - first;
  glDisable(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  glBlitFramebuffer(0, 0, width, height, 0, first, width, last,
                    GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT, GL_NEAREST);
}

void Backdrop::Take(unsigned framebuffer) {
  CopyAll(framebuffer, picture_->framebuffer(), look_.width, look_.height);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
  drawn_ = true;
}

void Backdrop::Show(unsigned framebuffer) const {
  CopyAll(picture_->framebuffer(), framebuffer, look_.width, look_.height);
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
}

// To take the room anew each time the camera comes to rest would cost that frame 4 ms.
void Backdrop::Tidy() {
  if (!RenderSettings::keepsStill) picture_ = nullptr;
}

}  // namespace engine
