// What a camera sees, and whose shadow.
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "engine/app/Screen.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/ShadowMap.h"
#include "engine/draw/View.h"
#include "engine/scene/SceneObject.h"

namespace engine {

View::Frustum::Frustum(const Mat4& m) {
  const Mat4 t = glm::transpose(m);
  for (int i = 0; i < 3; ++i) {
    planes[i * 2] = t[3] + t[i];
    planes[i * 2 + 1] = t[3] - t[i];
  }
}

bool View::Frustum::Sees(const Bounds& b) const {
  for (const Vec4& p : planes)
    if (glm::dot(Vec3(p), b.center) + p.w + glm::dot(glm::abs(Vec3(p)), b.extents) < 0)
      return false;
  return true;
}

void View::FindTarget() {
  framebuffer_ = camera_.target ? camera_.target->framebuffer() : Graphics::framebuffer();
  const Vec2 size = camera_.target ? Vec2(camera_.target->width(), camera_.target->height())
                                   : Vec2(Screen::width(), Screen::height());
  const Rect& v = camera_.viewport;
  x_ = static_cast<int>(std::lround(v.x * size.x));
  y_ = static_cast<int>(std::lround(v.y * size.y));
  width_ = static_cast<int>(std::lround(v.xMax() * size.x)) - x_;
  height_ = static_cast<int>(std::lround(v.yMax() * size.y)) - y_;
}

void View::SetUpShadow() {
  shadowReach_ = std::min(RenderSettings::shadowDistance, camera_.farPlane);
  if (Graphics::software()) shadowReach_ = std::min(shadowReach_, 60.0f);
  shadowsOn_ = sun_ && sun_->shadows != LightShadows::None && sun_->shadowStrength > 0 &&
               shadowReach_ > camera_.nearPlane;
  if (sun_) sunDirection_ = sun_->transform()->forward();
  flat_ = shadowsOn_ && sun_->flatGround && Graphics::software() && sunDirection_.y < -0.1f;
  if (evenly_)  // over the left shoulder
    sunDirection_ = camera_.transform()->rotation() * glm::normalize(Vec3(0.45f, -0.75f, 0.5f));
}

// Asks after each whether to go on; false when it shall not.
bool View::Gather(const std::function<bool()>& goOn) {
  list_.items.clear();
  origins_.clear();
  const uint32_t mask = camera_.cullingMask;
  for (size_t i = 0; i < all_.size(); ++i) {
    Renderer* r = all_[i];
    if (!evenly_ && !(mask >> r->object()->layer() & 1)) continue;
    try {
      const Bounds b = r->worldBounds();
      const bool seen = b.extents == Vec3(0) || frustum_.Sees(b);
      if (!seen && !ShadeIsSeen(b)) continue;
      if (r->StandsOnCanvas() && IsCutOff(b, r->canvasSlot.clip)) continue;
      r->CollectInPlace(list_, camera_);
      while (origins_.size() < list_.items.size())
        origins_.push_back(OriginOf(list_.items[origins_.size()], b, seen));
    } catch (...) {
      Log::Exception(r->Path() + ".Collect");
      list_.items.resize(origins_.size());
    }
    if (goOn && !goOn()) return false;
  }
  return true;
}

// Some meshes know where each of their parts lies.
View::Origin View::OriginOf(const DrawItem& item, const Bounds& whole, bool seen) const {
  const auto part = static_cast<size_t>(item.part);
  if (!item.mesh || !item.material || part >= item.mesh->parts.size() ||
      item.mesh->parts[part].count == 0)
    return {};
  seen = seen && !item.onlyShadow;
  const bool casts = item.castsShadow && item.order == 0 && shadowsOn_;
  const Bounds& b = item.mesh->parts[part].bounds;
  if (b.extents == Vec3(0)) return {whole, seen, casts};
  const Bounds own = Placed(b, item.place);
  return {own, seen && frustum_.Sees(own), casts};
}

// In pixels; all of the screen for what has no size, or reaches behind the eye.
Rect View::OnScreen(const Bounds& b) const {
  const Mat4 lens = projection_ * view_;
  Vec2 low(INFINITY), high(-INFINITY);
  for (int i = 0; i < 8; ++i) {
    const Vec3 corner(i & 1 ? 1 : -1, i & 2 ? 1 : -1, i & 4 ? 1 : -1);
    const Vec4 p = lens * Vec4(b.center + b.extents * corner, 1);
    if (b.extents == Vec3(0) || p.w <= 0) return {-1e6f, -1e6f, 2e6f, 2e6f};
    const Vec2 at = Vec2(x_, y_) + (Vec2(p) / p.w * 0.5f + 0.5f) * Vec2(width_, height_);
    low = glm::min(low, at);
    high = glm::max(high, at);
  }
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

bool View::IsCutOff(const Bounds& b, const Rect& clip) const {
  if (clip.width <= 0) return false;
  const Rect r = OnScreen(b);
  return r.xMax() < clip.x || r.yMax() < clip.y || r.x > clip.xMax() || r.y > clip.yMax();
}

bool View::ShadeIsSeen(Bounds b) const {
  if (!shadowsOn_) return false;
  float longest = 25;  // metres that a shadow is followed
  if (flat_) longest = Clamp((sun_->groundHeight - b.max().y) / sunDirection_.y, 0.0f, longest);
  b.Encapsulate({b.center + sunDirection_ * longest, b.extents});
  return (view_ * Vec4(b.center, 1)).z - glm::length(b.extents) < shadowReach_ && frustum_.Sees(b);
}

// Which shadows can be seen; where a map holds them, the sun looks at no more than those.
void View::FitShadows() {
  float low = INFINITY, high = -INFINITY;
  bool receivesAny = flat_;
  for (size_t i = 0; i < origins_.size(); ++i) {
    const Origin& from = origins_[i];
    receivesAny |= from.seen && (looks_[i].abilities & Shaders::kShadow);
    if (!from.casts) continue;
    low = std::min(low, from.bounds.min().y);
    high = std::max(high, from.bounds.max().y);
  }
  // Shadows fall from what casts them, or a jump below.
  shadowsOn_ =
      low <= high && receivesAny &&
      (flat_ || sunView_.Fit(camera_, sunDirection_, shadowReach_, std::floor(low / 2) * 2 - 4,
                             std::ceil(high / 2) * 2, ShadowMap::Size()));
  for (Origin& from : origins_)
    from.casts = from.casts && shadowsOn_ &&
                 (flat_ ? ShadesGround(from.bounds) : sunView_.Reaches(from.bounds));
  // Light falls on all that lies beyond the sun's map.
  const auto receives = [&](const Bounds& b) {
    return shadowsOn_ && (flat_ || b.extents == Vec3(0) || sunView_.Reaches(b));
  };
  for (size_t i = 0; i < origins_.size(); ++i)
    if (!receives(origins_[i].bounds))
      looks_[i].abilities &= ~uint32_t{Shaders::kShadow | Shaders::kSoftShadow};
}

// What lies on the ground shades nothing (see Shaders.cpp), nor do shadows outside the view or
// too far away.
bool View::ShadesGround(const Bounds& b) const {
  constexpr float kLying = 0.08f;
  const float ground = sun_->groundHeight;
  if (b.extents == Vec3(0)) return true;
  if (b.max().y < ground + kLying) return false;
  const auto fallen = [&](float height) {
    Bounds on = b;
    on.center += sunDirection_ * ((height - ground) / -sunDirection_.y);
    on.center.y = ground;
    on.extents.y = kLying;
    return on;
  };
  Bounds shade = fallen(std::max(b.min().y, ground));
  shade.Encapsulate(fallen(b.max().y));
  return DepthsOf(shade).x < FlatReach() && frustum_.Sees(shade);
}

}  // namespace engine
