// One camera's picture:
// 1. Every renderer on its layers that it can see, or whose shadow it can see, hands over items.
// 2. Items are sorted: solid ones so that equal ones lie together, then clear ones from far to
//    near, then those of canvases by their order.
// 3. What differs between copies of a mesh (place, colours) goes into one buffer, so that a run of
//    equal items is one call.
// 4. The sun draws those that cast shadows into its depth map; then the camera draws all. Where the
//    processor draws and the ground is flat, it lays them on the ground instead, once that is
//    drawn. There what stands still before a resting camera comes from its backdrop.
#include "engine/draw/DrawPass.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/matrix.hpp>

#include "engine/app/Screen.h"
#include "engine/core/Log.h"
#include "engine/core/StateHash.h"
#include "engine/draw/Backdrop.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/draw/Pen.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/SunView.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

std::vector<Renderer*> renderers;
int arrived = 0;  // of them, since the program began
std::vector<Camera*> cameraList;
DrawPass::Count count, countNow;

struct Entry {
  uint64_t key;
  uint32_t item;
  friend bool operator<(const Entry& a, const Entry& b) {
    return a.key != b.key ? a.key < b.key : a.item < b.item;
  }
};

struct Frustum {
  Vec4 planes[6];
  explicit Frustum(const Mat4& m) {
    const Mat4 t = glm::transpose(m);
    for (int i = 0; i < 3; ++i) {
      planes[i * 2] = t[3] + t[i];
      planes[i * 2 + 1] = t[3] - t[i];
    }
  }
  bool Sees(const Bounds& b) const {
    for (const Vec4& p : planes)
      if (glm::dot(Vec3(p), b.center) + p.w + glm::dot(glm::abs(Vec3(p)), b.extents) < 0)
        return false;
    return true;
  }
};

// ---- the sun's view

struct ShadowMap {
  unsigned texture = 0, framebuffer = 0;
  static int Size() { return Graphics::software() ? 1024 : 2048; }
  void Prepare() {
    if (texture) return;
    const int size = Size();
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_DEPTH_COMPONENT16, size, size, 0, GL_DEPTH_COMPONENT,
                 GL_UNSIGNED_SHORT, nullptr);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_BORDER);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_BORDER);
    const float lit[4] = {1, 1, 1, 1};
    glTexParameterfv(GL_TEXTURE_2D, GL_TEXTURE_BORDER_COLOR, lit);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
    glDrawBuffer(GL_NONE);
    glReadBuffer(GL_NONE);
    // Cards smooth the steps of an edge for nothing.
    const GLint filter = Graphics::software() ? GL_NEAREST : GL_LINEAR;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
  }
};

// ---- scratch that keeps its room from frame to frame

DrawList list;
std::vector<Look> looks;
struct Origin {  // of each item
  Bounds bounds;
  bool seen;          // else only its shadow can be seen
  int clearRows = 0;  // of the screen, from below, in which no fog lies before it
};
std::vector<Origin> origins;
std::vector<Entry> solid, clear, canvas, casting;
CopyBuffer drawn;
std::vector<uint64_t> marks;  // of the solid ones, then of those that cast shadows
std::vector<char> still;      // which of them
ShadowMap shadowMap;
Backdrop backdrop;
Pen pen;
unsigned emptyArray = 0;

const Vec4* Find(const ShaderValues* values, const std::string& name) {
  if (!values || values->empty()) return nullptr;
  const auto it = values->find(name);
  return it == values->end() ? nullptr : &it->second;
}

const TextureRef* TextureOf(const Material& m) {
  static const std::string kMain = "_MainTex";
  const auto it = m.textures.find(kMain);
  return it != m.textures.end() && it->second ? &it->second : nullptr;
}

void FillCopy(Copy& c, const DrawItem& item) {
  static const std::string kColor = "_Color", kEmission = "_EmissionColor", kTiling = "_MainTex_ST";
  SetRows(c.place, item.place);
  const auto get = [&](const std::string& name, Vec4 otherwise) {
    if (const Vec4* v = Find(item.values, name)) return *v;
    const Vec4* v = Find(&item.material->values, name);
    return v ? *v : otherwise;
  };
  const bool blob = item.material->shader == ShaderKind::Shadow;
  c.tint = get(kColor, blob ? Vec4(0, 0, 0, 0.35f) : Vec4(1));
  c.emission = get(kEmission, Vec4(0));
  c.tiling = get(kTiling, Vec4(1, 1, 0, 0));
}

// ---- one camera

class View {
 public:
  // With `only`, these are drawn in an even light, whatever the scene looks like.
  explicit View(Camera& camera, const std::vector<Renderer*>* only = nullptr)
      : camera_(camera),
        only_(only),
        fogOn_(RenderSettings::fog && !only),
        view_(camera.View()),
        projection_(camera.Projection()),
        frustum_(projection_ * view_),
        sun_(only ? nullptr : Light::Sun()) {}

  // While a canvas hides all: makes the meshes that the first picture will need, a few a frame, so
  // that what covers it fades without a stutter. False when some are left.
  bool DrawAhead() {
    using Steady = std::chrono::steady_clock;
    constexpr std::chrono::milliseconds kLongest(4);
    const auto end = Steady::now() + kLongest;
    SetUpShadow();
    const bool all = Gather([&] {
      for (; ready_ < list.items.size(); ++ready_)
        for (Mesh* mesh : {list.items[ready_].mesh, list.items[ready_].shade})
          if (mesh) mesh->Bind();
      return Steady::now() < end;
    });
    glBindVertexArray(0);
    return all;
  }
  void MakeRoom() {  // for the backdrop
    FindTarget();
    SetUpShadow();
    if (MayRest()) backdrop.MakeRoom(width_, height_);
  }

  void Draw() {
    FindTarget();
    SetUpShadow();
    Gather();
    Sort();
    FillFrame();
    shades_ = solid.size() + clear.size() + canvas.size();
    drawn.copies.resize(shades_ + casting.size());
    size_t at = 0;
    for (const auto* entries : {&solid, &clear, &canvas})
      for (const Entry& e : *entries) FillCopy(drawn.copies[at++], list.items[e.item]);
    for (const Entry& e : casting) SetRows(drawn.copies[at++].place, list.items[e.item].place);
    const bool rests = MayRest() && FindStill();
    const size_t resting = rests ? PutStillFirst(solid, 0, 0) : 0,
                 restingShade = rests ? PutStillFirst(casting, solid.size(), shades_) : 0;
    drawn.Upload();
    if (shadowsOn_ && !flat_) DrawShadows();
    Shaders::SetFrame(frame_);
    if (rests && backdrop.isDrawn()) {
      backdrop.Show(framebuffer_);
      Aim();
    } else {
      Clear();
      DrawSolid(0, rests ? resting : solid.size(), 0, rests ? restingShade : casting.size());
      if (camera_.clear == ClearKind::Sky) DrawSky();
      if (rests) backdrop.Take(framebuffer_);
    }
    if (rests) DrawSolid(resting, solid.size(), restingShade, casting.size());
    // A processor that draws begins with these now, and sooner lets go of them: 2 MB in a ride.
    constexpr size_t kMany = 30;
    if (Graphics::software() && solid.size() > kMany) glFlush();
    DrawRuns(clear, 0, clear.size(), solid.size());
    DrawCanvas(solid.size() + clear.size());
    countNow.items += static_cast<int>(shades_);
    glDepthMask(GL_TRUE);
    glDisable(GL_SCISSOR_TEST);
    glBindVertexArray(0);
  }

 private:
  void FindTarget() {
    framebuffer_ = camera_.target ? camera_.target->framebuffer() : Graphics::framebuffer();
    const Vec2 size = camera_.target ? Vec2(camera_.target->width(), camera_.target->height())
                                     : Vec2(Screen::width(), Screen::height());
    const Rect& v = camera_.viewport;
    x_ = static_cast<int>(std::lround(v.x * size.x));
    y_ = static_cast<int>(std::lround(v.y * size.y));
    width_ = static_cast<int>(std::lround(v.xMax() * size.x)) - x_;
    height_ = static_cast<int>(std::lround(v.yMax() * size.y)) - y_;
  }

  void SetUpShadow() {
    shadowReach_ = std::min(RenderSettings::shadowDistance, camera_.farPlane);
    if (Graphics::software()) shadowReach_ = std::min(shadowReach_, 60.0f);
    if (fogOn_)
      fogKind_ = Shaders::kFogLinear * (1 + static_cast<uint32_t>(RenderSettings::fogMode));
    shadowsOn_ = sun_ && sun_->shadows != LightShadows::None && sun_->shadowStrength > 0 &&
                 shadowReach_ > camera_.nearPlane;
    if (sun_) sunDirection_ = sun_->transform()->forward();
    flat_ = shadowsOn_ && sun_->flatGround && Graphics::software() && sunDirection_.y < -0.1f;
    if (only_)  // over the left shoulder
      sunDirection_ = camera_.transform()->rotation() * glm::normalize(Vec3(0.45f, -0.75f, 0.5f));
  }

  // Asks after each whether to go on; false when it shall not.
  bool Gather(const std::function<bool()>& goOn = nullptr) {
    list.items.clear();
    origins.clear();
    const uint32_t mask = camera_.cullingMask;
    const std::vector<Renderer*>& all = only_ ? *only_ : renderers;
    for (size_t i = 0; i < all.size(); ++i) {
      Renderer* r = all[i];
      if (!only_ && !(mask >> r->object()->layer() & 1)) continue;
      try {
        const Bounds b = r->worldBounds();
        const bool seen = b.extents == Vec3(0) || frustum_.Sees(b);
        if (!seen && !ShadeIsSeen(b)) continue;
        if (r->StandsOnCanvas() && IsCutOff(b, r->canvasSlot.clip)) continue;
        r->CollectInPlace(list, camera_);
        while (origins.size() < list.items.size())
          origins.push_back(OriginOf(list.items[origins.size()], b, seen));
      } catch (...) {
        Log::Exception(r->Path() + ".Collect");
        origins.resize(list.items.size(), {{}, true});
      }
      if (goOn && !goOn()) return false;
    }
    return true;
  }

  // Some meshes know where each of their parts lies.
  Origin OriginOf(const DrawItem& item, const Bounds& whole, bool seen) const {
    const size_t part = static_cast<size_t>(item.part);
    seen = seen && !item.onlyShadow;
    if (!item.mesh || part >= item.mesh->parts.size()) return {whole, seen};
    const Bounds& b = item.mesh->parts[part].bounds;
    if (b.extents == Vec3(0)) return {whole, seen};
    const Bounds own = Placed(b, item.place);
    return {own, seen && frustum_.Sees(own)};
  }

  // In pixels; all of the screen for what has no size, or reaches behind the eye.
  Rect OnScreen(const Bounds& b) const {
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

  bool IsCutOff(const Bounds& b, const Rect& clip) const {
    if (clip.width <= 0) return false;
    const Rect r = OnScreen(b);
    return r.xMax() < clip.x || r.yMax() < clip.y || r.x > clip.xMax() || r.y > clip.yMax();
  }

  bool ShadeIsSeen(Bounds b) const {
    if (!shadowsOn_) return false;
    float longest = 25;  // metres that a shadow is followed
    if (flat_) longest = Clamp((sun_->groundHeight - b.max().y) / sunDirection_.y, 0.0f, longest);
    b.Encapsulate({b.center + sunDirection_ * longest, b.extents});
    return (view_ * Vec4(b.center, 1)).z - glm::length(b.extents) < shadowReach_ &&
           frustum_.Sees(b);
  }

  Look LookOf(const DrawItem& item) {
    const Material& m = *item.material;
    Look look;
    if (const TextureRef* texture = TextureOf(m)) look.texture = (*texture)->id();
    look.bothSides = m.bothSides;
    look.mirrored = glm::determinant(glm::mat3(item.place)) < 0;
    uint32_t fog = 0;
    if (fogOn_ && m.fog && item.order == 0) {
      fog = fogKind_;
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
      case ShaderKind::UiText:
        look.blend = Blend::Alpha;
        look.bothSides = true;
        break;
      case ShaderKind::Sky:
        break;
    }
    look.writesDepth = look.blend == Blend::Solid;
    // Models fade with the canvas on which they stand.
    static const std::string kColor = "_Color";
    const Vec4* color = item.order != 0 && look.writesDepth ? Find(item.values, kColor) : nullptr;
    if (color && color->w < 1) look.blend = Blend::Alpha;
    if (look.texture) look.abilities |= Shaders::kTexture;
    if (item.joints) look.abilities |= Shaders::kSkin;
    if (item.mesh->faces().even) look.abilities |= Shaders::kOneColor;
    if (shadowsOn_ && !flat_ && item.receivesShadow && item.order == 0 &&
        (look.abilities & Shaders::kLit)) {
      look.abilities |= Shaders::kShadow;
      if (sun_->shadows == LightShadows::Soft && !Graphics::software())
        look.abilities |= Shaders::kSoftShadow;
    }
    return look;
  }

  Vec2 DepthsOf(const Bounds& b) const {  // its near and its far end, in metres ahead
    const float middle = (view_ * Vec4(b.center, 1)).z,
                reach = glm::dot(glm::abs(Vec3(view_[0].z, view_[1].z, view_[2].z)), b.extents);
    return {middle - reach, middle + reach};
  }

  // Between which distances the fog finds it.
  Vec2 FogDepths(const Bounds& b) const {
    if (camera_.skyFade.on && camera_.skyFade.radial) {
      const Vec3 away = glm::abs(b.center - camera_.transform()->position());
      return Vec2(glm::length(glm::max(away - b.extents, 0.0f)), glm::length(away + b.extents)) -
             FogDelay();
    }
    return DepthsOf(b) - FogDelay();
  }

  // Leaves to the corners of the faces what need not be worked out at each pixel.
  void SparePixels(Look& look, const DrawItem& item, const Bounds& b) const {
    // On an animal that is no third of the view high, each face is a few pixels of its coat. A low
    // view is a part of a photo: what is small in the photo is small there too.
    constexpr uint32_t kCoat = Shaders::kSkin | Shaders::kTexture | Shaders::kOneColor;
    const float ahead = camera_.orthographic ? 1 : std::max((view_ * Vec4(b.center, 1)).z, 1e-3f),
                share = glm::length(b.extents) * projection_[1][1] / ahead *
                        static_cast<float>(height_) / static_cast<float>(std::max(width_, height_));
    if (Graphics::software() && (look.abilities & kCoat) == kCoat && share < 0.35f)
      look.abilities |= Shaders::kEarlyPicture;
    if (!(look.abilities & Shaders::kFogBits) ||
        (look.abilities & (Shaders::kShadow | Shaders::kFade)))
      return;
    // How much thicker the fog gets along the longest edge.
    const float metres = item.mesh->faces().longest * glm::length(Vec3(item.place[1]));
    const bool linear = RenderSettings::fogMode == FogMode::Linear;
    const float more = linear ? metres / (RenderSettings::fogEnd - RenderSettings::fogStart)
                              : metres * RenderSettings::fogDensity;
    // Between its beginning and its end linear fog grows evenly, however large a face is.
    const Vec2 depth = FogDepths(b);
    const bool within = linear && b.extents != Vec3(0) && !(look.abilities & Shaders::kRadialFog) &&
                        depth.x > RenderSettings::fogStart && depth.y < RenderSettings::fogEnd;
    if (within || more < 0.15f) look.abilities |= Shaders::kEarlyFog;
    if (more < 0.035f && (look.abilities & Shaders::kOneColor) &&
        (!(look.abilities & Shaders::kTexture) || (look.abilities & Shaders::kEarlyPicture)))
      look.abilities |= Shaders::kFaceFog;
  }

  // What ends before the fog begins is drawn without it.
  void DropFog(Look& look, const Bounds& b) const {
    if (RenderSettings::fogMode == FogMode::Linear && b.extents != Vec3(0) &&
        FogDepths(b).y < RenderSettings::fogStart)
      look.abilities &=
          ~uint32_t{Shaders::kFogBits | Shaders::kSkyFog | Shaders::kRadialFog | Shaders::kFade};
  }

  float FogDelay() const {  // metres
    return camera_.skyFade.on ? std::max(camera_.skyFade.startDistance, 0.0f) : 0;
  }

  // A wide flat ground begins before the fog. How many rows of the screen show only that part?
  int ClearRows(const Look& look, const Bounds& b) const {
    if (!Graphics::software() || !(look.abilities & Shaders::kFogBits) || b.extents.y > 1e-3f ||
        (look.abilities & Shaders::kRadialFog) || camera_.orthographic ||
        RenderSettings::fogMode != FogMode::Linear || FogDepths(b).x > RenderSettings::fogStart)
      return 0;
    const Mat4 toWorld = glm::inverse(view_);
    if (toWorld[3].y <= b.center.y || toWorld[1].y < 0.1f) return 0;
    const float ahead = RenderSettings::fogStart + FogDelay(), side = ahead / projection_[0][0];
    float lowest = 1;
    for (const float x : {-side, side}) {
      const float y =
          (b.center.y - toWorld[3].y - toWorld[2].y * ahead - toWorld[0].y * x) / toWorld[1].y;
      const Vec4 p = projection_ * Vec4(x, y, ahead, 1);
      lowest = std::min(lowest, p.y / p.w);
    }
    return static_cast<int>((lowest * 0.5f + 0.5f) * static_cast<float>(height_));
  }

  // Below the eye the sky has the fog's own colour.
  bool IsLostInFog(const Bounds& b) const {
    return fogOn_ && RenderSettings::fogMode == FogMode::Linear && b.extents != Vec3(0) &&
           b.max().y < camera_.transform()->position().y && camera_.clear == ClearKind::Sky &&
           (view_ * Vec4(b.center, 1)).z - glm::length(b.extents) > RenderSettings::fogEnd;
  }

  void Sort() {
    looks.resize(list.items.size());
    solid.clear();
    clear.clear();
    canvas.clear();
    casting.clear();
    const float eyeHeight = camera_.transform()->position().y;
    for (uint32_t i = 0; i < list.items.size(); ++i) {
      const DrawItem& item = list.items[i];
      if (!item.mesh || !item.material ||
          item.mesh->parts.size() <= static_cast<size_t>(item.part) ||
          item.mesh->parts[static_cast<size_t>(item.part)].count == 0)
        continue;
      const uint64_t mesh = reinterpret_cast<uintptr_t>(item.mesh) >> 4 & 0xffffff;
      const auto part = static_cast<uint64_t>(item.part & 0xff);
      const Origin& from = origins[i];
      if (item.castsShadow && item.order == 0 && shadowsOn_) {
        const float low = from.bounds.min().y, high = from.bounds.max().y;
        lowest_ = castsAny_ ? std::min(lowest_, low) : low;
        highest_ = castsAny_ ? std::max(highest_, high) : high;
        casting.push_back({mesh << 8 | part, i});
        castsAny_ = true;
      }
      if (!from.seen) continue;
      Look look = LookOf(item);
      if ((look.abilities & Shaders::kFogBits) && IsLostInFog(from.bounds)) continue;
      // Below the eye the sky has the fog's own colour.
      if (from.bounds.extents != Vec3(0) && from.bounds.max().y < eyeHeight)
        look.abilities &= ~uint32_t{Shaders::kSkyFog};
      looks[i] = look;
      if (look.abilities & Shaders::kShadow) receivesAny_ = true;
      const auto queue = static_cast<uint64_t>(Clamp(item.material->queue + 128, 0, 255)) << 56;
      if (item.order != 0) {
        canvas.push_back({static_cast<uint64_t>(item.order) ^ 1ull << 63, i});
        continue;
      }
      const Vec3 middle(item.place * Vec4(item.joints ? Vec3(0) : item.mesh->bounds.center, 1));
      const float ahead = (view_ * Vec4(middle, 1)).z;
      // Below 0, solid ones come after the sky, in turn with the clear ones.
      if (look.blend == Blend::Solid && item.material->queue >= 0) {
        // Near ones first, in a few steps: they hide what then need not be worked out.
        // Large ones count by their far end: the ground comes after all that stands on it.
        const float end = std::max(ahead + glm::length(from.bounds.extents), 1.0f);
        DropFog(looks[i], from.bounds);
        SparePixels(looks[i], item, from.bounds);
        origins[i].clearRows = ClearRows(looks[i], from.bounds);
        const auto step = static_cast<uint64_t>(Clamp(static_cast<int>(std::log2(end)), 0, 15));
        solid.push_back({queue | step << 52 |
                             static_cast<uint64_t>(looks[i].abilities & 0xff) << 44 |
                             static_cast<uint64_t>(look.texture & 0xf) << 40 | mesh << 16 |
                             part << 8 | static_cast<uint64_t>(look.mirrored),
                         i});
      } else {
        // Without fog, what fades before the rider takes looks that others have had translated.
        if (look.blend == Blend::Alpha) DropFog(looks[i], from.bounds);
        uint32_t bits;
        std::memcpy(&bits, &ahead, 4);
        bits = bits & 0x80000000u ? ~bits : bits | 0x80000000u;            // sorts like the number
        clear.push_back({queue | static_cast<uint64_t>(~bits) << 16, i});  // the farthest first
      }
    }
    std::sort(solid.begin(), solid.end());
    std::sort(clear.begin(), clear.end());
    std::sort(canvas.begin(), canvas.end());
    const auto cover = std::find_if(canvas.rbegin(), canvas.rend(),
                                    [](const Entry& e) { return list.items[e.item].coversAll; });
    if (cover != canvas.rend()) canvas.erase(canvas.begin(), std::prev(cover.base()));
    std::sort(casting.begin(), casting.end());
    if (flat_) {
      shadowsOn_ = castsAny_;
      std::erase_if(casting, [&](const Entry& e) { return !ShadesGround(origins[e.item].bounds); });
      return;
    }
    // Shadows fall from what casts them, or a jump below.
    shadowsOn_ = castsAny_ && receivesAny_ &&
                 sunView_.Fit(camera_, sunDirection_, shadowReach_, std::floor(lowest_ / 2) * 2 - 4,
                              std::ceil(highest_ / 2) * 2, ShadowMap::Size());
    if (shadowsOn_)
      std::erase_if(casting,
                    [&](const Entry& e) { return !sunView_.Reaches(origins[e.item].bounds); });
    else
      for (Look& look : looks) look.abilities &= ~uint32_t{Shaders::kShadow | Shaders::kSoftShadow};
  }

  void FillFrame() {
    using RS = RenderSettings;
    const Mat4 toWorld = glm::inverse(view_);
    frame_.viewProjection = projection_ * view_;
    frame_.eye = toWorld[3];
    const Vec3 ahead(toWorld[2]);
    frame_.ahead = Vec4(ahead, -glm::dot(ahead, Vec3(toWorld[3])));
    frame_.sun = Vec4(-sunDirection_, 0);
    frame_.sunColor = sun_ ? (sun_->color * sun_->intensity).AsVec() : Vec4(0);
    frame_.ambientSky = RS::ambientSky.AsVec();
    frame_.ambientGround = RS::ambientGround.AsVec();
    if (only_) LightEvenly();
    if (RS::fogMode == FogMode::Linear) {
      const float depth = std::max(RS::fogEnd - RS::fogStart, 1e-6f);
      frame_.fog = {-1 / depth, RS::fogEnd / depth, 0, 0};
    } else {
      frame_.fog.x =
          RS::fogDensity * (RS::fogMode == FogMode::Exponential ? 1.442695f : 1.2011224f);
    }
    frame_.fog.z = FogDelay();
    frame_.fogColor = RS::fogColor.AsVec();
    const ShaderValues* sky = RS::skybox ? &RS::skybox->values : nullptr;
    const auto color = [&](const char* name, Vec4 otherwise) {
      const Vec4* v = Find(sky, name);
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

  float FlatReach() const { return shadowReach_ * 1.3f; }  // they fade away over the last 10 m

  // What lies on the ground shades nothing (see Shaders.cpp), nor do shadows outside the view or
  // too far away.
  bool ShadesGround(const Bounds& b) const {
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

  // ---- what stands still

  bool MayRest() const {
    return Graphics::software() && RenderSettings::keepsStill && !only_ && !camera_.target &&
           (flat_ || !shadowsOn_) && camera_.viewport == Rect{0, 0, 1, 1} &&
           (camera_.clear == ClearKind::Sky || camera_.clear == ClearKind::Color);
  }

  bool FindStill() {
    marks.clear();
    for (size_t i = 0; i < solid.size(); ++i) {
      const DrawItem& item = list.items[solid[i].item];
      StateHash state;
      state << item.mesh->state() << item.part << looks[solid[i].item].abilities
            << item.material->bothSides << drawn.copies[i];
      const TextureRef* texture = TextureOf(*item.material);
      if (texture) state << (*texture)->state();
      AddJoints(state, item);
      const bool changes = texture && (*texture)->framebuffer();  // a camera draws into it
      marks.push_back(changes ? 0 : state.value());
    }
    for (const Entry& e : casting) {
      const DrawItem& item = list.items[e.item];
      StateHash state;
      state << (item.shade ? item.shade : item.mesh)->state() << item.part << item.place;
      AddJoints(state, item);
      marks.push_back(state.value());
    }
    const bool sky = camera_.clear == ClearKind::Sky;
    return backdrop.Ask({&camera_, width_, height_, sky ? Color() : camera_.background, frame_},
                        marks, still);
  }

  static void AddJoints(StateHash& state, const DrawItem& item) {
    for (int i = 0; i < item.jointCount; ++i) state << item.joints[i];
  }

  // How many there are. `first`: of their marks; `copy`: the first of their copies.
  static size_t PutStillFirst(std::vector<Entry>& entries, size_t first, size_t copy) {
    Copy* copies = drawn.copies.data() + copy;
    static std::vector<Entry> moving;
    static std::vector<Copy> movingCopies;
    moving.clear();
    movingCopies.clear();
    size_t n = 0;
    for (size_t i = 0; i < entries.size(); ++i) {
      if (still[first + i]) {
        copies[n] = copies[i];
        entries[n++] = entries[i];
      } else {
        movingCopies.push_back(copies[i]);
        moving.push_back(entries[i]);
      }
    }
    std::copy(moving.begin(), moving.end(), entries.begin() + static_cast<std::ptrdiff_t>(n));
    std::copy(movingCopies.begin(), movingCopies.end(), copies + n);
    return n;
  }

  // These solid things, and the shadows of those.
  void DrawSolid(size_t from, size_t to, size_t fromShade, size_t toShade) {
    pen.Begin();
    if (shadowsOn_ && !flat_) {
      glActiveTexture(GL_TEXTURE1);
      glBindTexture(GL_TEXTURE_2D, shadowMap.texture);
    }
    DrawRuns(solid, from, to, 0);
    if (shadowsOn_ && flat_ && fromShade < toShade) DrawFlatShadows(fromShade, toShade);
  }

  void DrawFlatShadows(size_t from, size_t to) {
    pen.Begin();
    Pen::BeginGround();
    shadowPass_ = true;
    DrawRuns(casting, from, to, shades_);
    shadowPass_ = false;
    Pen::EndGround();
    pen.Begin();
  }

  // The same on every screen and in every picture: over the left shoulder.
  void LightEvenly() {
    frame_.sun =
        Vec4(camera_.transform()->rotation() * -glm::normalize(Vec3(0.45f, -0.75f, 0.5f)), 0);
    frame_.sunColor = Vec4(0.5f);
    frame_.ambientSky = Vec4(0.7f);
    frame_.ambientGround = Vec4(0.52f);
  }

  void DrawShadows() {
    shadowMap.Prepare();
    frame_.toShadow = sunView_.toMap;
    frame_.shadow = {1 / static_cast<float>(ShadowMap::Size()), sun_->shadowStrength,
                     sunView_.texel * 1.5f, 0};
    const Mat4 own = std::exchange(frame_.viewProjection, sunView_.lens);
    Shaders::SetFrame(frame_);

    glBindFramebuffer(GL_FRAMEBUFFER, shadowMap.framebuffer);
    glViewport(0, 0, ShadowMap::Size(), ShadowMap::Size());
    glDisable(GL_SCISSOR_TEST);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(GL_TRUE);
    glClear(GL_DEPTH_BUFFER_BIT);
    pen.Begin();
    glEnable(GL_POLYGON_OFFSET_FILL);
    glPolygonOffset(1.5f, 2);
    shadowPass_ = true;
    DrawRuns(casting, 0, casting.size(), shades_);
    shadowPass_ = false;
    frame_.viewProjection = own;
  }

  void Aim() const {
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    glViewport(x_, y_, width_, height_);
    glScissor(x_, y_, width_, height_);
    const bool part = camera_.viewport != Rect{0, 0, 1, 1};
    part ? glEnable(GL_SCISSOR_TEST) : glDisable(GL_SCISSOR_TEST);
    // Flat elements alone hide nothing by their depth, and need none.
    const auto flat = [](const Entry& e) { return !looks[e.item].writesDepth; };
    if (camera_.clear == ClearKind::Depth && solid.empty() && clear.empty() &&
        std::ranges::all_of(canvas, flat))
      return glDisable(GL_DEPTH_TEST);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    glDepthMask(GL_TRUE);
  }

  void Clear() const {
    Aim();
    const bool sky = camera_.clear == ClearKind::Sky;
    const Color b = sky ? RenderSettings::fogColor : camera_.background;
    glClearColor(b.r, b.g, b.b, b.a);
    if (camera_.clear == ClearKind::Color || (sky && frame_.rays[0].w > -1))
      glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    else if (camera_.clear != ClearKind::Nothing && glIsEnabled(GL_DEPTH_TEST))
      glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);  // the sky covers the rest
  }

  Mesh* MeshOf(const DrawItem& item) const {
    return shadowPass_ && item.shade ? item.shade : item.mesh;
  }

  Look LookFor(uint32_t item) const {
    if (!shadowPass_) return looks[item];
    const DrawItem& from = list.items[item];
    Look look;
    look.abilities = Shaders::kDepthOnly;
    if (flat_) {
      look.abilities = Shaders::kFlat | fogKind_;
      look.blend = Blend::Multiply;
      look.writesDepth = false;
    }
    if (from.joints) look.abilities |= Shaders::kSkin;
    look.bothSides = from.material->bothSides;
    look.mirrored = glm::determinant(glm::mat3(from.place)) < 0;
    return look;
  }

  // Those from one up to another; `offset`: where the copies begin that belong to all.
  void DrawRuns(const std::vector<Entry>& entries, size_t from, size_t to, size_t offset) {
    for (size_t i = from; i < to;) {
      const DrawItem& item = list.items[entries[i].item];
      const Look look = LookFor(entries[i].item);
      const int rows = shadowPass_ ? 0 : origins[entries[i].item].clearRows;
      Mesh::Part part = MeshOf(item)->parts[static_cast<size_t>(item.part)];
      size_t end = i + 1, copies = 1;
      const auto goesOn = [&](int toPart) {
        if (end == to || item.joints || rows > 0) return false;
        const DrawItem& next = list.items[entries[end].item];
        return MeshOf(next) == MeshOf(item) && next.part == toPart && !next.joints &&
               LookFor(entries[end].item) == look;
      };
      for (; goesOn(item.part); ++end) ++copies;
      // The next parts of the same thing are drawn with it.
      for (int next = item.part + 1; copies == 1 && goesOn(next); ++next, ++end) {
        const DrawItem& more = list.items[entries[end].item];
        if (more.place != item.place || more.values != item.values) break;
        part.count += MeshOf(item)->parts[static_cast<size_t>(next)].count;
      }
      if (rows > 0) {
        Look clear = look;
        clear.abilities &= ~uint32_t{Shaders::kFogBits | Shaders::kSkyFog | Shaders::kRadialFog |
                                     Shaders::kEarlyFog | Shaders::kFaceFog};
        ShowRows(0, rows);
        DrawOne(item, part, clear, offset + i, 1);
        ShowRows(rows, height_);
      }
      DrawOne(item, part, look, offset + i, copies);
      if (rows > 0) ShowRows(0, height_);
      i = end;
    }
  }

  void ShowRows(int from, int to) const {  // all that is drawn from now on
    glEnable(GL_SCISSOR_TEST);
    glScissor(x_, y_ + from, width_, to - from);
  }

  void DrawOne(const DrawItem& item, const Mesh::Part& part, const Look& look, size_t first,
               size_t n) {
    pen.Set(look);
    if (item.joints) pen.SetJoints(item);
    drawn.Draw(*MeshOf(item), part, first, n);
    ++countNow.draws;
    countNow.triangles += static_cast<int>(part.count / 3 * n);
  }

  void DrawSky() {
    if (frame_.rays[0].w >= 1) return;
    Look look;
    look.abilities = Shaders::kSky;
    look.writesDepth = false;
    look.bothSides = true;
    pen.Set(look);
    if (!emptyArray) glGenVertexArrays(1, &emptyArray);
    glBindVertexArray(emptyArray);
    glDrawArrays(GL_TRIANGLES, 0, 4 * static_cast<int>(frame_.rays[1].w) * 6);
  }

  // Elements do not write depth, so the next ones cover them, while what stands in the scene before
  // the canvas covers all. Models do write it, to cover themselves; for what comes after them it is
  // wiped away.
  void DrawCanvas(size_t offset) {
    bool wipe = false, evenly = only_;
    Rect written;
    int64_t order = 0;
    for (size_t i = 0; i < canvas.size(); ++i) {
      const DrawItem& item = list.items[canvas[i].item];
      const Look& look = looks[canvas[i].item];
      if (wipe && item.order != order) {
        SetClip({written.x - 1, written.y - 1, written.width + 2, written.height + 2});
        glDepthMask(GL_TRUE);
        glClear(GL_DEPTH_BUFFER_BIT);
        pen.Begin();
        wipe = false;
      }
      SetClip(item.clip);
      if (look.writesDepth) {
        const Rect here = OnScreen(origins[canvas[i].item].bounds);
        written = wipe ? Join(written, here) : here;
        wipe = true;
      }
      if (!evenly && (look.abilities & Shaders::kLit) && item.order >= DrawItem::kBeforeCamera) {
        LightEvenly();
        Shaders::SetFrame(frame_);
        evenly = true;
      }
      order = item.order;
      DrawOne(item, item.mesh->parts[static_cast<size_t>(item.part)], look, offset + i, 1);
    }
  }

  void SetClip(const Rect& clip) const {
    int x = x_, y = y_, right = x_ + width_, top = y_ + height_;
    if (clip.width > 0 && clip.height > 0) {
      x = std::max(x, static_cast<int>(std::lround(clip.x)));
      y = std::max(y, static_cast<int>(std::lround(clip.y)));
      right = std::min(right, static_cast<int>(std::lround(clip.xMax())));
      top = std::min(top, static_cast<int>(std::lround(clip.yMax())));
    }
    glEnable(GL_SCISSOR_TEST);
    glScissor(x, y, std::max(right - x, 0), std::max(top - y, 0));
  }

  Camera& camera_;
  const std::vector<Renderer*>* only_;
  bool fogOn_;
  Mat4 view_, projection_;
  Frustum frustum_;
  Light* sun_;
  Vec3 sunDirection_{0, -1, 0};
  SunView sunView_;
  float shadowReach_ = 0, lowest_ = 0, highest_ = 0;
  bool shadowsOn_ = false, castsAny_ = false, receivesAny_ = false, shadowPass_ = false;
  bool flat_ = false;  // shadows are laid on the ground
  uint32_t fogKind_ = 0;
  unsigned framebuffer_ = 0;
  size_t shades_ = 0;  // where their copies begin
  size_t ready_ = 0;   // of the items
  int x_ = 0, y_ = 0, width_ = 0, height_ = 0;
  Shaders::Frame frame_;
};

[[maybe_unused]] const bool hooked = [] {
  World::AddPhase(World::kDrawing, "Cameras", DrawPass::DrawAll);
  return true;
}();

}  // namespace

void DrawPass::Add(Renderer* r) {
  renderers.push_back(r);
  ++arrived;
}
void DrawPass::Remove(Renderer* r) {
  const auto it = std::find(renderers.begin(), renderers.end(), r);
  if (it == renderers.end()) return;
  *it = renderers.back();
  renderers.pop_back();
}
void DrawPass::Add(Camera* c) { cameraList.push_back(c); }
void DrawPass::Remove(Camera* c) { std::erase(cameraList, c); }

const std::vector<Camera*>& DrawPass::cameras() {
  // Nearly always sorted already; equal ones keep their order.
  for (size_t i = 1; i < cameraList.size(); ++i)
    for (size_t j = i; j > 0 && cameraList[j]->depth < cameraList[j - 1]->depth; --j)
      std::swap(cameraList[j], cameraList[j - 1]);
  return cameraList;
}

// A hidden camera: there is only work when something has come since, or when it has moved on, and
// once more in the first calm frame.
static void DrawAhead(Camera& camera) {
  camera.hiddenIn = Clock::frame();
  constexpr float kFar = 5;  // metres
  static int known = 0;
  static Vec3 from(0);
  static bool hasRoom = false;
  const Vec3 at = camera.transform()->position();
  const bool changed = known != arrived || glm::distance(at, from) > kFar;
  if (Graphics::screenOn() && Graphics::available() && (changed || !hasRoom)) {
    View view(camera);
    hasRoom = !changed;
    if (hasRoom) {
      view.MakeRoom();
    } else if (view.DrawAhead()) {
      known = arrived;
      from = at;
    }
  }
  World::CallRendered(&camera);
}

static bool WipesScreen(const Camera& camera) {
  return !camera.target && camera.viewport == Rect{0, 0, 1, 1} &&
         (camera.clear == ClearKind::Sky || camera.clear == ClearKind::Color);
}

void DrawPass::DrawAll() {
  static std::vector<Ref<Camera>> now;  // hooks may switch cameras
  now.assign(cameras().begin(), cameras().end());
  static int blind = 0;  // frames; between two scenes there may be some
  blind = now.empty() ? blind + 1 : 0;
  if (blind == 20 && !World::activeScene().empty())
    Log::Warning("The scene {} has no camera: nothing of it is seen", World::activeScene());
  countNow = {};
  size_t first = 0;  // what shows on the screen before it is hidden
  for (size_t i = 0; i < now.size(); ++i)
    if (now[i]->IsActive() && (now[i]->coveredIn == Clock::frame() || WipesScreen(*now[i])))
      first = i;
  for (size_t i = 0; i < now.size(); ++i) {
    if (!now[i] || !now[i]->IsActive()) continue;
    if (i < first && !now[i]->target)
      DrawAhead(*now[i]);
    else
      Draw(*now[i]);
  }
  backdrop.Tidy();
  // In frames that have much to draw, looks for later may wait a while.
  constexpr int kMuch = 10'000, kPatience = 30;  // triangles, frames
  static int waited = 0;
  if (countNow.draws > 0 && (countNow.triangles < kMuch || ++waited % kPatience == 0))
    pen.DrawAhead();
  count = countNow;
  now.clear();
}

void DrawPass::Draw(Camera& camera) {
  if (Graphics::available() && (camera.target || Graphics::screenOn())) View(camera).Draw();
  World::CallRendered(&camera);
}

void DrawPass::DrawStill(SceneObject& tree, Camera& camera) {
  if (!Graphics::available()) return;
  std::vector<Renderer*> all;
  const auto collect = [&](auto&& self, const SceneObject* o) -> void {
    if (!o->activeSelf()) return;
    for (const auto& c : o->components())
      if (c->enabled() && c->type().Is(Renderer::Type()))
        all.push_back(static_cast<Renderer*>(c.get()));
    for (const Transform* child : o->transform()->children()) self(self, child->object());
  };
  collect(collect, &tree);
  View(camera, &all).Draw();
}

const DrawPass::Count& DrawPass::lastCount() { return count; }

}  // namespace engine
