// How each thing is drawn, and what may be spared.
#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/View.h"

namespace engine {

void View::FindLooks() {
  looks_.resize(list_.items.size());
  const float eyeHeight = camera_.transform()->position().y;
  for (size_t i = 0; i < list_.items.size(); ++i) {
    Origin& from = origins_[i];
    if (!from.seen) continue;
    const DrawItem& item = list_.items[i];
    Look look = LookOf(item);
    if ((look.abilities & Shaders::kFog) && IsLostInFog(from.bounds)) {
      from.seen = false;
      continue;
    }
    // Below the eye the sky has the fog's own colour.
    if (from.bounds.extents != Vec3(0) && from.bounds.max().y < eyeHeight)
      look.abilities &= ~uint32_t{Shaders::kSkyFog};
    if (item.order == 0 && IsSolid(item, look)) {
      DropFog(look, from.bounds);
      SparePixels(look, item, from.bounds);
      from.clearRows = ClearRows(look, from.bounds);
    } else if (item.order == 0 && look.blend == Blend::Alpha) {
      // Without fog, what fades before the rider takes looks that others have had translated.
      DropFog(look, from.bounds);
    }
    looks_[i] = look;
  }
}

void View::FillCopy(Copy& c, const DrawItem& item) {
  static const std::string kColor = "_Color", kEmission = "_EmissionColor", kTiling = "_MainTex_ST";
  SetRows(c.place, item.place);
  const auto get = [&](const std::string& name, Vec4 otherwise) {
    if (const Vec4* v = FindValue(item.values, name)) return *v;
    const Vec4* v = FindValue(&item.material->values, name);
    return v ? *v : otherwise;
  };
  const bool blob = item.material->shader == ShaderKind::Shadow;
  c.tint = get(kColor, blob ? Vec4(0, 0, 0, 0.35f) : Vec4(1));
  c.emission = get(kEmission, Vec4(0));
  c.tiling = get(kTiling, Vec4(1, 1, 0, 0));
}

// Below 0, solid ones come after the sky, in turn with the clear ones.
bool View::IsSolid(const DrawItem& item, const Look& look) {
  return look.blend == Blend::Solid && item.material->queue >= 0;
}

Look View::LookOf(const DrawItem& item) const {
  const Material& m = *item.material;
  Look look;
  if (const TextureRef* texture = m.MainTexture()) look.texture = (*texture)->id();
  look.bothSides = m.bothSides;
  look.mirrored = glm::determinant(glm::mat3(item.place)) < 0;
  uint32_t fog = 0;
  if (fogOn_ && m.fog && item.order == 0) {
    fog = Shaders::kFog;
    if (camera_.skyFade.on) fog |= Shaders::kSkyFog;
    if (camera_.skyFade.on && camera_.skyFade.radial) fog |= Shaders::kRadialFog;
  }
  switch (m.shader) {
    case ShaderKind::Lit:
      look.abilities = Shaders::kLit | fog;
      break;
    case ShaderKind::Transparent:
      look.abilities = Shaders::kLit | fog;
      look.blend = Blend::Alpha;
      break;
    case ShaderKind::Unlit:
      look.abilities = fog;
      if (m.GetColor().a < 1) look.blend = Blend::Alpha;
      break;
    case ShaderKind::Additive:
      look.abilities = fog ? fog | Shaders::kFade : 0;
      look.blend = Blend::Add;
      break;
    case ShaderKind::Shadow:
      look.abilities = fog ? fog | Shaders::kFade : 0;
      if (!look.texture) look.abilities |= Shaders::kBlob;
      look.blend = Blend::Alpha;
      look.pushed = true;
      break;
    case ShaderKind::Ui:
      look.blend = Blend::Alpha;
      look.bothSides = true;
      break;
    case ShaderKind::Sky:
      break;
  }
  look.writesDepth = look.blend == Blend::Solid;
  // Models fade with the canvas on which they stand.
  static const std::string kColor = "_Color";
  const Vec4* color =
      item.order != 0 && look.writesDepth ? FindValue(item.values, kColor) : nullptr;
  if (color && color->w < 1) look.blend = Blend::Alpha;
  if (look.texture) look.abilities |= Shaders::kTexture;
  if (item.joints) look.abilities |= Shaders::kSkin;
  if (item.mesh->HasEvenFaces()) look.abilities |= Shaders::kOneColor;
  if (shadowsOn_ && !flat_ && item.receivesShadow && item.order == 0 &&
      (look.abilities & Shaders::kLit)) {
    look.abilities |= Shaders::kShadow;
    if (sun_->shadows == LightShadows::Soft && !Graphics::software())
      look.abilities |= Shaders::kSoftShadow;
  }
  return look;
}

Vec2 View::DepthsOf(const Bounds& b) const {
  const float middle = (view_ * Vec4(b.center, 1)).z,
              reach = glm::dot(glm::abs(Vec3(view_[0].z, view_[1].z, view_[2].z)), b.extents);
  return {middle - reach, middle + reach};
}

// Between which distances the fog finds it.
Vec2 View::FogDepths(const Bounds& b) const {
  if (camera_.skyFade.on && camera_.skyFade.radial) {
    const Vec3 away = glm::abs(b.center - camera_.transform()->position());
    return Vec2(glm::length(glm::max(away - b.extents, 0.0f)), glm::length(away + b.extents)) -
           FogDelay();
  }
  return DepthsOf(b) - FogDelay();
}

// Of the view's height. A low view is a part of a photo: what is small in the photo is small there
// too.
float View::HeightOf(const Bounds& b) const {
  const float ahead = camera_.orthographic ? 1 : std::max((view_ * Vec4(b.center, 1)).z, 1e-3f);
  return glm::length(b.extents) * projection_[1][1] / ahead * static_cast<float>(height_) /
         static_cast<float>(std::max(width_, height_));
}

// Leaves to the corners of the faces, or does once a face, what need not be worked out at each
// pixel.
void View::SparePixels(Look& look, const DrawItem& item, const Bounds& b) const {
  const auto has = [&](uint32_t abilities) { return (look.abilities & abilities) == abilities; };
  // Each face of a small animal is a few pixels of its coat.
  constexpr float kSmall = 0.35f;
  if (Graphics::software() && has(Shaders::kSkin | Shaders::kTexture | Shaders::kOneColor) &&
      HeightOf(b) < kSmall)
    look.abilities |= Shaders::kEarlyPicture;

  if (!has(Shaders::kFog) || has(Shaders::kShadow) || has(Shaders::kFade)) return;
  // How much of the way from clear to hidden the fog goes along the longest edge.
  constexpr float kFaint = 0.15f, kUnseen = 0.035f;
  const float metres =
      item.mesh->parts[static_cast<size_t>(item.part)].longest * glm::length(Vec3(item.place[1]));
  const float thicker = metres / (RenderSettings::fogEnd - RenderSettings::fogStart);
  // Between its beginning and its end it grows evenly, however large a face is.
  const Vec2 depth = FogDepths(b);
  const bool growsEvenly = b.extents != Vec3(0) && !has(Shaders::kRadialFog) &&
                           depth.x > RenderSettings::fogStart && depth.y < RenderSettings::fogEnd;
  if (growsEvenly || thicker < kFaint) look.abilities |= Shaders::kEarlyFog;
  const bool hasPlainFaces =
      has(Shaders::kOneColor) && (!has(Shaders::kTexture) || has(Shaders::kEarlyPicture));
  if (hasPlainFaces && thicker < kUnseen) look.abilities |= Shaders::kFaceFog;
}

// What ends before the fog begins is drawn without it.
void View::DropFog(Look& look, const Bounds& b) const {
  if (b.extents != Vec3(0) && FogDepths(b).y < RenderSettings::fogStart)
    look.abilities &=
        ~uint32_t{Shaders::kFog | Shaders::kSkyFog | Shaders::kRadialFog | Shaders::kFade};
}

float View::FogDelay() const {
  return camera_.skyFade.on ? std::max(camera_.skyFade.startDistance, 0.0f) : 0;
}

// Of a wide flat ground that begins before the fog: how many rows of the screen, from below, show
// only its clear part.
int View::ClearRows(const Look& look, const Bounds& b) const {
  if (!Graphics::software() || !LiesFlat(b) || !(look.abilities & Shaders::kFog) ||
      (look.abilities & Shaders::kRadialFog) || camera_.orthographic ||
      FogDepths(b).x > RenderSettings::fogStart)
    return 0;
  const Mat4 toWorld = glm::inverse(view_);
  const Vec3 right(toWorld[0]), up(toWorld[1]), forward(toWorld[2]), eye(toWorld[3]);
  constexpr float kUpright = 0.1f;  // else it looks straight down
  if (eye.y <= b.center.y || up.y < kUpright) return 0;
  // The fog begins on a line across the ground. Where it meets the sides of the view, the lower end
  // counts: the camera may lean.
  const float ahead = RenderSettings::fogStart + FogDelay(), side = ahead / projection_[0][0];
  float lowest = 1;
  for (const float x : {-side, side}) {
    const float y = (b.center.y - (eye + forward * ahead + right * x).y) / up.y;
    const Vec4 onScreen = projection_ * Vec4(x, y, ahead, 1);
    lowest = std::min(lowest, onScreen.y / onScreen.w);
  }
  return static_cast<int>((lowest * 0.5f + 0.5f) * static_cast<float>(height_));
}

// Below the eye the sky has the fog's own colour.
bool View::IsLostInFog(const Bounds& b) const {
  return fogOn_ && b.extents != Vec3(0) && b.max().y < camera_.transform()->position().y &&
         camera_.clear == ClearKind::Sky &&
         (view_ * Vec4(b.center, 1)).z - glm::length(b.extents) > RenderSettings::fogEnd;
}

void View::FillFrame() {
  using RS = RenderSettings;
  const Mat4 toWorld = glm::inverse(view_);
  frame_.viewProjection = projection_ * Mat4(glm::mat3(view_));
  frame_.eye = toWorld[3];
  const Vec3 ahead(toWorld[2]);
  frame_.ahead = Vec4(ahead, -glm::dot(ahead, Vec3(toWorld[3])));
  frame_.sun = Vec4(-sunDirection_, 0);
  frame_.sunColor = sun_ ? (sun_->color * sun_->intensity).AsVec() : Vec4(0);
  frame_.ambientSky = RS::ambientSky.AsVec();
  frame_.ambientGround = RS::ambientGround.AsVec();
  if (evenly_) LightEvenly();
  const float depth = std::max(RS::fogEnd - RS::fogStart, 1e-6f);
  frame_.fog = {-1 / depth, RS::fogEnd / depth, FogDelay(), 0};
  frame_.fogColor = RS::fogColor.AsVec();
  const ShaderValues* sky = RS::skybox ? &RS::skybox->values : nullptr;
  const auto color = [&](const char* name, Vec4 otherwise) {
    const Vec4* v = FindValue(sky, name);
    return v ? *v : otherwise;
  };
  frame_.skyTop = color("_TopColor", {0.36f, 0.66f, 0.93f, 1});
  frame_.skyHorizon = fogOn_ ? frame_.fogColor : color("_HorizonColor", {0.78f, 0.90f, 0.97f, 1});
  frame_.skyBottom = fogOn_ ? frame_.fogColor : color("_BottomColor", frame_.skyHorizon);
  const float half = camera_.orthographic ? 0.3f : 1 / projection_[1][1];
  // A lens may look past its middle.
  frame_.rays[0] = toWorld[2] - toWorld[1] * half * projection_[2][1];
  frame_.rays[1] = toWorld[0] * half * camera_.aspect();
  frame_.rays[2] = toWorld[1] * half;
  // In fog all below the horizon has one colour: the picture is wiped with it, and the sky is
  // drawn from there upwards only.
  const Vec4* rays = frame_.rays;
  frame_.rays[0].w = fogOn_ && rays[2].y > 0
                         ? Clamp((std::abs(rays[1].y) + rays[0].y) / -rays[2].y, -1.0f, 1.0f)
                         : -1;
  frame_.rays[1].w = std::ceil((1 - frame_.rays[0].w) * 16);  // rows of the sky's grid
  if (flat_) frame_.shadow = {0, sun_->shadowStrength, sun_->groundHeight, FlatReach()};
}

// The same on every screen and in every picture: over the left shoulder.
void View::LightEvenly() {
  frame_.sun =
      Vec4(camera_.transform()->rotation() * -glm::normalize(Vec3(0.45f, -0.75f, 0.5f)), 0);
  frame_.sunColor = Vec4(0.5f);
  frame_.ambientSky = Vec4(0.7f);
  frame_.ambientGround = Vec4(0.52f);
}

}  // namespace engine
