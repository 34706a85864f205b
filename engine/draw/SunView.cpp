/*
 * Fits an orthographic box, seen along the sun's direction, round the part of a camera's view that
 * lies between two heights. Fit turns the corners of that part into the sun's axes, rounds their
 * box and makes both matrices from it. Reaches tests against the axes and box that Fit left, so it
 * needs a successful Fit first.
 */
#include "engine/draw/SunView.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/draw/Camera.h"
#include "engine/scene/Transform.h"

namespace engine {

bool SunView::Fit(const Camera& camera, Vec3 direction, float most, float low, float high,
                  int pixels) {
  // The sun's picture has the camera's direction upwards: a long view fills it best.
  turn_ = glm::transpose(
      glm::mat3_cast(LookRotation(direction, camera.transform()->forward() + Vec3(0, 1e-3f, 0))));
  // Bit 0 of the index means right, bit 1 top and bit 2 far.
  Vec3 corners[8];
  for (int i = 0; i < 8; ++i)
    corners[i] = camera.ViewportToWorld(
        {i & 1 ? 1.0f : 0.0f, i & 2 ? 1.0f : 0.0f, i & 4 ? most : camera.nearPlane});
  bool any = false;
  const auto take = [&](Vec3 world) {
    const Vec3 p = turn_ * world;
    low_ = any ? glm::min(low_, p) : p;
    high_ = any ? glm::max(high_, p) : p;
    any = true;
  };
  for (int i = 0; i < 8; ++i) {
    const Vec3 a = corners[i];
    if (a.y >= low && a.y <= high) take(a);
    // Going only from a clear bit to a set one visits each of the 12 edges once. Where an edge
    // crosses a height, the crossing is a corner of the cut view; the ends then differ in y, so
    // the division is sound.
    for (const int bit : {1, 2, 4}) {
      if (i & bit) continue;
      const Vec3 b = corners[i | bit];
      for (const float y : {low, high})
        if ((a.y < y) != (b.y < y)) take(a + (b - a) * ((y - a.y) / (b.y - a.y)));
    }
  }
  if (!any) return false;
  // Whole steps and whole texels keep the edges from crawling while the camera moves.
  Vec3 size = glm::ceil((high_ - low_ + 1.0f) * 0.5f) * 2.0f;
  texel = std::max(size.x, size.y) / static_cast<float>(pixels);
  const Vec2 step = Vec2(size) / static_cast<float>(pixels);
  // The box was made at least 1 larger than needed; moving it down by a half and then to a whole
  // step uses up part of that.
  low_.x = std::floor((low_.x - 0.5f) / step.x) * step.x;
  low_.y = std::floor((low_.y - 0.5f) / step.y) * step.y;
  high_ = low_ + size;
  constexpr float kTowardsSun = 60;  // what stands so far before it still throws its shadow
  lens = glm::orthoLH_NO(low_.x, high_.x, low_.y, high_.y, low_.z - kTowardsSun, high_.z + 1) *
         Mat4(turn_);
  toMap = glm::translate(Mat4(1), Vec3(0.5f)) * glm::scale(Mat4(1), Vec3(0.5f)) * lens;
  return true;
}

bool SunView::Reaches(const Bounds& b) const {
  const Vec3 at = turn_ * b.center;
  const Vec3 reach = glm::abs(turn_[0]) * b.extents.x + glm::abs(turn_[1]) * b.extents.y +
                     glm::abs(turn_[2]) * b.extents.z;
  // No test against low_.z: what stands nearer to the sun can still throw its shadow into the box.
  return at.x + reach.x > low_.x && at.x - reach.x < high_.x && at.y + reach.y > low_.y &&
         at.y - reach.y < high_.y && at.z - reach.z < high_.z;
}

}  // namespace engine
