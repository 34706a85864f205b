// One camera's picture (`View`):
// 1. Gather.cpp: every renderer on its layers that it can see, or whose shadow it can see, hands
//    over items.
// 2. Looks.cpp: how each is drawn. Then they are sorted: solid ones so that equal ones lie
//    together, then clear ones from far to near, then those of canvases by their order.
// 3. What differs between copies of a mesh (place, colours) goes into one buffer, so that a run of
//    equal items is one call.
// 4. The sun draws those that cast shadows into its depth map; then the camera draws all. Where the
//    processor draws and the ground is flat, it lays them on the ground instead, once that is
//    drawn. There what stands still before a resting camera comes from its backdrop (Resting.cpp).
#include "engine/draw/DrawPass.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include "engine/app/Screen.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Light.h"
#include "engine/draw/RenderSettings.h"
#include "engine/draw/ShadowMap.h"
#include "engine/draw/View.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

std::vector<Renderer*> renderers;
int arrived = 0;  // of them, since the program began
std::vector<Camera*> cameraList;
DrawPass::Count count, countNow;
ShadowMap shadowMap;
Pen pen;
unsigned emptyArray = 0;

[[maybe_unused]] const bool hooked = [] {
  World::AddPhase(World::kDrawing, "Cameras", DrawPass::DrawAll);
  return true;
}();

}  // namespace

View::View(Camera& camera, const std::vector<Renderer*>& all, bool evenly)
    : camera_(camera),
      all_(all),
      evenly_(evenly),
      fogOn_(RenderSettings::fog && !evenly),
      view_(camera.View()),
      projection_(camera.Projection()),
      frustum_(projection_ * view_),
      sun_(evenly ? nullptr : Light::Sun()) {}

void View::Draw() {
  FindTarget();
  SetUpShadow();
  Gather();
  FindLooks();
  FitShadows();
  Sort();
  FillFrame();
  FillCopies();
  const bool rests = MayRest() && FindStill();
  const size_t resting = rests ? PutStillFirst(solid_, 0, 0) : 0,
               restingShade = rests ? PutStillFirst(casting_, solid_.size(), shades_) : 0;
  drawn_.Upload();
  if (shadowsOn_ && !flat_) DrawShadows();
  Shaders::SetFrame(frame_);
  if (rests && backdrop_.isDrawn()) {
    backdrop_.Show(framebuffer_);
    Aim();
  } else {
    Clear();
    DrawSolid(0, rests ? resting : solid_.size(), 0, rests ? restingShade : casting_.size());
    if (camera_.clear == ClearKind::Sky) DrawSky();
    if (rests) backdrop_.Take(framebuffer_);
  }
  if (rests) DrawSolid(resting, solid_.size(), restingShade, casting_.size());
  // A processor that draws begins with these now, and sooner lets go of them: 2 MB in a ride.
  constexpr size_t kMany = 30;
  if (Graphics::software() && solid_.size() > kMany) glFlush();
  DrawRuns(clear_, 0, clear_.size(), solid_.size());
  DrawCanvas(solid_.size() + clear_.size());
  countNow.items += static_cast<int>(shades_);
  glDepthMask(GL_TRUE);
  glDisable(GL_SCISSOR_TEST);
  glBindVertexArray(0);
}

bool View::DrawAhead() {
  using Steady = std::chrono::steady_clock;
  constexpr std::chrono::milliseconds kLongest(4);
  const auto end = Steady::now() + kLongest;
  SetUpShadow();
  const bool all = Gather([&] {
    for (; ready_ < list_.items.size(); ++ready_)
      for (Mesh* mesh : {list_.items[ready_].mesh, list_.items[ready_].shade})
        if (mesh) mesh->Bind();
    return Steady::now() < end;
  });
  glBindVertexArray(0);
  return all;
}

void View::Sort() {
  solid_.clear();
  clear_.clear();
  canvas_.clear();
  casting_.clear();
  for (uint32_t i = 0; i < list_.items.size(); ++i) {
    const DrawItem& item = list_.items[i];
    const Origin& from = origins_[i];
    const uint64_t mesh = reinterpret_cast<uintptr_t>(item.mesh) >> 4 & 0xffffff;
    const auto part = static_cast<uint64_t>(item.part & 0xff);
    if (from.casts) casting_.push_back({mesh << 8 | part, i});
    if (!from.seen) continue;
    if (item.order != 0) {
      canvas_.push_back({static_cast<uint64_t>(item.order) ^ 1ull << 63, i});
      continue;
    }
    const Look& look = looks_[i];
    const auto queue = static_cast<uint64_t>(Clamp(item.material->queue + 128, 0, 255)) << 56;
    const Vec3 middle(item.place * Vec4(item.joints ? Vec3(0) : item.mesh->bounds.center, 1));
    const float ahead = (view_ * Vec4(middle, 1)).z;
    if (IsSolid(item, look)) {
      // Near ones first, in a few steps: they hide what then need not be worked out. Large ones
      // count by their far end. What lies flat comes after all that stands on it, the lowest last.
      const float end = std::max(ahead + glm::length(from.bounds.extents), 1.0f);
      const int centimetres = static_cast<int>(from.bounds.center.y * 100);
      const auto step = static_cast<uint64_t>(LiesFlat(from.bounds)
                                                  ? 15 - Clamp(centimetres, 0, 6)
                                                  : Clamp(static_cast<int>(std::log2(end)), 0, 8));
      solid_.push_back({queue | step << 52 | static_cast<uint64_t>(look.abilities & 0xff) << 44 |
                            static_cast<uint64_t>(look.texture & 0xf) << 40 | mesh << 16 |
                            part << 8 | static_cast<uint64_t>(look.mirrored),
                        i});
    } else {
      uint32_t bits;
      std::memcpy(&bits, &ahead, 4);
      bits = bits & 0x80000000u ? ~bits : bits | 0x80000000u;             // sorts like the number
      clear_.push_back({queue | static_cast<uint64_t>(~bits) << 16, i});  // the farthest first
    }
  }
  for (auto* entries : {&solid_, &clear_, &canvas_, &casting_})
    std::sort(entries->begin(), entries->end());
  const auto cover = std::find_if(canvas_.rbegin(), canvas_.rend(),
                                  [](const Entry& e) { return list_.items[e.item].coversAll; });
  if (cover != canvas_.rend()) canvas_.erase(canvas_.begin(), std::prev(cover.base()));
}

void View::FillCopies() {
  shades_ = solid_.size() + clear_.size() + canvas_.size();
  drawn_.copies.resize(shades_ + casting_.size());
  size_t at = 0;
  for (const auto* entries : {&solid_, &clear_, &canvas_})
    for (const Entry& e : *entries) FillCopy(drawn_.copies[at++], list_.items[e.item]);
  for (const Entry& e : casting_) SetRows(drawn_.copies[at++].place, list_.items[e.item].place);
}

// These solid things, and the shadows of those.
void View::DrawSolid(size_t from, size_t to, size_t fromShade, size_t toShade) {
  pen.Begin();
  if (shadowsOn_ && !flat_) {
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, shadowMap.texture);
  }
  DrawRuns(solid_, from, to, 0);
  if (shadowsOn_ && flat_ && fromShade < toShade) DrawFlatShadows(fromShade, toShade);
}

void View::DrawFlatShadows(size_t from, size_t to) {
  pen.Begin();
  Pen::BeginGround();
  shadowPass_ = true;
  DrawRuns(casting_, from, to, shades_);
  shadowPass_ = false;
  Pen::EndGround();
  pen.Begin();
}

void View::DrawShadows() {
  shadowMap.Prepare();
  frame_.toShadow = sunView_.toMap;
  frame_.shadow = {1 / static_cast<float>(ShadowMap::Size()), sun_->shadowStrength,
                   sunView_.texel * 1.5f, 0};
  const Mat4 own =
      std::exchange(frame_.viewProjection, glm::translate(sunView_.lens, Vec3(frame_.eye)));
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
  DrawRuns(casting_, 0, casting_.size(), shades_);
  shadowPass_ = false;
  frame_.viewProjection = own;
}

void View::Aim() const {
  glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
  glViewport(x_, y_, width_, height_);
  glScissor(x_, y_, width_, height_);
  const bool part = camera_.viewport != Rect{0, 0, 1, 1};
  part ? glEnable(GL_SCISSOR_TEST) : glDisable(GL_SCISSOR_TEST);
  // Flat elements alone hide nothing by their depth, and need none.
  const auto flat = [](const Entry& e) { return !looks_[e.item].writesDepth; };
  if (camera_.clear == ClearKind::Depth && solid_.empty() && clear_.empty() &&
      std::ranges::all_of(canvas_, flat))
    return glDisable(GL_DEPTH_TEST);
  glEnable(GL_DEPTH_TEST);
  glDepthFunc(GL_LEQUAL);
  glDepthMask(GL_TRUE);
}

void View::Clear() const {
  Aim();
  const bool sky = camera_.clear == ClearKind::Sky;
  const Color b = sky ? RenderSettings::fogColor : camera_.background;
  glClearColor(b.r, b.g, b.b, b.a);
  if (camera_.clear == ClearKind::Color || (sky && frame_.rays[0].w > -1))
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
  else if (camera_.clear != ClearKind::Nothing && glIsEnabled(GL_DEPTH_TEST))
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);  // the sky covers the rest
}

Mesh* View::MeshOf(const DrawItem& item) const {
  return shadowPass_ && item.shade ? item.shade : item.mesh;
}

Look View::LookFor(uint32_t item) const {
  if (!shadowPass_) return looks_[item];
  const DrawItem& from = list_.items[item];
  Look look;
  look.abilities = Shaders::kDepthOnly;
  if (flat_) {
    look.abilities = Shaders::kFlat;
    if (fogOn_) look.abilities |= Shaders::kFog;
    look.blend = Blend::Multiply;
    look.writesDepth = false;
  }
  if (from.joints) look.abilities |= Shaders::kSkin;
  look.bothSides = from.material->bothSides;
  look.mirrored = glm::determinant(glm::mat3(from.place)) < 0;
  return look;
}

// Those from one up to another; `offset`: where the copies begin that belong to all.
void View::DrawRuns(const std::vector<Entry>& entries, size_t from, size_t to, size_t offset) {
  for (size_t i = from; i < to;) {
    const DrawItem& item = list_.items[entries[i].item];
    const Look look = LookFor(entries[i].item);
    const int rows = shadowPass_ ? 0 : origins_[entries[i].item].clearRows;
    Mesh::Part part = MeshOf(item)->parts[static_cast<size_t>(item.part)];
    size_t end = i + 1, copies = 1;
    const auto goesOn = [&](int toPart) {
      if (end == to || item.joints || rows > 0) return false;
      const DrawItem& next = list_.items[entries[end].item];
      return MeshOf(next) == MeshOf(item) && next.part == toPart && !next.joints &&
             LookFor(entries[end].item) == look;
    };
    for (; goesOn(item.part); ++end) ++copies;
    // The next parts of the same thing are drawn with it.
    for (int next = item.part + 1; copies == 1 && goesOn(next); ++next, ++end) {
      const DrawItem& more = list_.items[entries[end].item];
      if (more.place != item.place || more.values != item.values) break;
      part.count += MeshOf(item)->parts[static_cast<size_t>(next)].count;
    }
    if (rows > 0) {
      Look clear = look;
      clear.abilities &= ~uint32_t{Shaders::kAllFog};
      ShowRows(0, rows);
      DrawOne(item, part, clear, offset + i, 1);
      ShowRows(rows, height_);
    }
    DrawOne(item, part, look, offset + i, copies);
    if (rows > 0) ShowRows(0, height_);
    i = end;
  }
}

void View::ShowRows(int from, int to) const {  // all that is drawn from now on
  glEnable(GL_SCISSOR_TEST);
  glScissor(x_, y_ + from, width_, to - from);
}

void View::DrawOne(const DrawItem& item, const Mesh::Part& part, const Look& look, size_t first,
                   size_t n) {
  pen.Set(look);
  if (item.joints) pen.SetJoints(item);
  drawn_.Draw(*MeshOf(item), part, first, n);
  ++countNow.draws;
  countNow.triangles += static_cast<int>(part.count / 3 * n);
}

void View::DrawSky() {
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
void View::DrawCanvas(size_t offset) {
  bool wipe = false, evenly = evenly_;
  Rect written;
  int64_t order = 0;
  for (size_t i = 0; i < canvas_.size(); ++i) {
    const DrawItem& item = list_.items[canvas_[i].item];
    const Look& look = looks_[canvas_[i].item];
    if (wipe && item.order != order) {
      SetClip({written.x - 1, written.y - 1, written.width + 2, written.height + 2});
      glDepthMask(GL_TRUE);
      glClear(GL_DEPTH_BUFFER_BIT);
      pen.Begin();
      wipe = false;
    }
    SetClip(item.clip);
    if (look.writesDepth) {
      const Rect here = OnScreen(origins_[canvas_[i].item].bounds);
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

void View::SetClip(const Rect& clip) const {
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
    View view(camera, renderers);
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
  View::Tidy();
  // In frames that have much to draw, looks for later may wait a while.
  constexpr int kMuch = 10'000, kPatience = 30;  // triangles, frames
  static int waited = 0;
  if (countNow.draws > 0 && (countNow.triangles < kMuch || ++waited % kPatience == 0))
    pen.DrawAhead();
  count = countNow;
  now.clear();
}

void DrawPass::Draw(Camera& camera) {
  if (Graphics::available() && (camera.target || Graphics::screenOn()))
    View(camera, renderers).Draw();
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
  View(camera, all, true).Draw();
}

const DrawPass::Count& DrawPass::lastCount() { return count; }

}  // namespace engine
