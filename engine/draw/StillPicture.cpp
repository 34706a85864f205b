/*
 * Draws a thing into an offscreen target and keeps the result as premultiplied colours, row by row
 * from the top. Take finds or builds the thing, sets a camera outside its bounds, fits the view
 * with a small trial drawing, then draws finely in strips and averages blocks of pixels. One
 * camera serves all pictures, so each run sets it anew. Distances to the edge are worked out only
 * at the first DistanceAt, from the alpha of the kept pixels.
 */
#include "engine/draw/StillPicture.h"

#include <algorithm>
#include <glm/common.hpp>
#include <map>
#include <nlohmann/json.hpp>
#include <optional>

#include "engine/draw/Camera.h"
#include "engine/draw/DrawPass.h"
#include "engine/draw/Graphics.h"
#include "engine/draw/Model.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Templates.h"

namespace engine {
namespace {

// Pixels taken for each one kept, so that edges are smooth. Large pictures need it less, and the
// memory for it more.
int Fineness(int width, int height) { return width * height > 1 << 16 ? 2 : 3; }

// A path that is no template is taken for a model and wrapped in a template with a single
// ModelRenderer. The map keeps it, so another picture of the same path builds nothing.
SceneObject* ThingNamed(const std::string& path) {
  if (Templates::Exists(path)) return Templates::Load(path);
  static std::map<std::string, Ref<SceneObject>> made;
  Ref<SceneObject>& thing = made[path];
  if (!thing) {
    Json tree;
    tree["components"]["ModelRenderer"]["model"] = path;
    thing = Templates::FromJson(tree, "picture of " + path);
  }
  return thing.get();
}

size_t Index(int x, int y, int width) {
  return static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x);
}

// Right and bottom lie one past the last pixel: a lone pixel at 5, 7 gives 5, 7, 6, 8.
struct Frame {
  int left, top, right, bottom;
};
Frame FrameOf(const std::vector<uint8_t>& rgba, int width, int height) {
  // Begins inside out, so that the first pixel found sets all four sides. If none is found, right
  // stays below left, which FitView takes as nothing drawn.
  Frame f{width, height, 0, 0};
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x)
      if (rgba[Index(x, y, width) * 4 + 3])
        f = {std::min(f.left, x), std::min(f.top, y), std::max(f.right, x + 1),
             std::max(f.bottom, y + 1)};
  return f;
}

std::optional<Bounds> BoundsOf(SceneObject& thing) {
  std::optional<Bounds> all;
  for (Renderer* r : thing.GetAllInChildren<Renderer>(true)) {
    const Bounds b = r->worldBounds();
    // A box without any extent would only stretch the union towards its centre. If no other is
    // left, the result is empty and so is the picture.
    if (b.extents == Vec3(0)) continue;
    if (all)
      all->Encapsulate(b);
    else
      all = b;
  }
  return all;
}

// The thing stands as it is; the camera goes round it.
Camera& CameraBefore(const Bounds& bounds, Vec2 view) {
  static Ref<Camera> camera;
  if (!camera) {
    Json stand;
    stand["components"]["Camera"]["orthographic"] = true;
    camera = Templates::FromJson(stand, "picture camera")->Get<Camera>();
  }
  camera->clear = ClearKind::Color;
  camera->background = Color::Clear();
  const Quat turn = FromEuler({view.x, 180 - view.y, 0});
  // Half the diagonal of the box is the radius of a ball round it, so the thing fits the view
  // however the camera is turned.
  const float reach = glm::length(bounds.extents);
  camera->transform()->SetRotation(turn);
  // With a reach of 2 the camera stands 5 from the centre, so the thing lies between 3 and 7
  // ahead, well within the far plane at 10.
  camera->transform()->SetPosition(bounds.center - turn * Vec3(0, 0, reach * 2 + 1));
  camera->farPlane = reach * 4 + 2;
  camera->nearPlane = 0.1f;
  camera->orthographicSize = reach;
  return *camera;
}

// Draws the thing small, to see how much room it takes, and fits the view to it.
bool FitView(Camera& camera, SceneObject& thing, float aspect) {
  constexpr int kTrial = 128;
  camera.target = Texture::MakeTarget(kTrial, kTrial);
  DrawPass::DrawStill(thing, camera);
  const Frame f = FrameOf(camera.target->ReadPixels(), kTrial, kTrial);
  if (f.right <= f.left) return false;
  // The orthographic size is half the height of the view, so this is the world length of one trial
  // pixel.
  const float unit = 2 * camera.orthographicSize / kTrial;
  // One trial pixel is added on each side, since the trial is too coarse to show exactly where the
  // edge lies.
  const Vec2 size = Vec2(f.right - f.left + 2, f.bottom - f.top + 2) * unit;
  // How far the middle of the frame lies from that of the target. Rows count downwards, hence the
  // minus for y below: with a reach of 2, a frame from row 16 to 80 gives -16 * 0.03125 = -0.5,
  // and the camera moves up by 0.5.
  const Vec2 middle = (Vec2(f.left + f.right, f.top + f.bottom) * 0.5f - kTrial * 0.5f) * unit;
  camera.transform()->Translate(Vec3(middle.x, -middle.y, 0));
  // The tighter side decides: a thing 4 wide and 1 high at aspect 2 needs a height of 2, so the
  // size becomes 1.
  camera.orthographicSize = std::max(size.y, size.x / aspect) * 0.5f;
  return true;
}

// The mean of a square of pixels, each with as much weight as it covers.
Vec4 Mean(const uint8_t* corner, int side, int across) {
  int sum[4] = {};
  for (int y = 0; y < side; ++y)
    for (int x = 0; x < side; ++x) {
      // `across` is the row length of the whole drawing, not of the square.
      const uint8_t* p = corner + (y * across + x) * 4;
      for (int c = 0; c < 3; ++c) sum[c] += p[c] * p[3];
      sum[3] += 255 * p[3];
    }
  // Colours were multiplied by alpha and alpha by 255, so one divisor serves all four. One opaque
  // red pixel among three clear ones gives 0.25 for both red and alpha.
  return Vec4(sum[0], sum[1], sum[2], sum[3]) / (255 * 255 * static_cast<float>(side * side));
}

}  // namespace

StillPicture StillPicture::Take(const std::string& path, Vec2 view, int width, int height) {
  StillPicture still;
  // Sizes are checked first, because the aspect and the number of rows below divide by them.
  SceneObject* thing =
      Graphics::available() && width > 0 && height > 0 ? ThingNamed(path) : nullptr;
  const std::optional<Bounds> bounds = thing ? BoundsOf(*thing) : std::nullopt;
  if (!bounds) return still;
  Camera& camera = CameraBefore(*bounds, view);
  if (!FitView(camera, *thing, static_cast<float>(width) / static_cast<float>(height)))
    return still;
  still.width_ = width;
  still.height_ = height;
  still.pixels_.reserve(static_cast<size_t>(width) * static_cast<size_t>(height));
  // The target shows a strip of the whole view: a large picture would take tens of megabytes.
  constexpr int kMostPixels = 600'000;
  const int fine = Fineness(width, height), across = width * fine;
  // At 512 x 512 `fine` is 2 and `across` 1024, so a strip holds 600000 / 2048 = 292 rows and two
  // strips are drawn. At least one row is taken, however wide the picture.
  const int rows = std::clamp(kMostPixels / (across * fine), 1, height);
  const auto whole = static_cast<float>(height * fine), strip = static_cast<float>(rows * fine);
  camera.target = Texture::MakeTarget(across, rows * fine);
  for (int top = 0; top < height; top += rows) {
    // The viewport is as high as the whole view, measured in strips, and slides upwards past the
    // target. In the example above its height is 1024 / 584 = 1.75; it starts at -0.75, which puts
    // its top edge on the target's, and then at 0.25, which brings row 292 to the top.
    camera.viewport = {0, (strip - whole + static_cast<float>(top * fine)) / strip, 1,
                       whole / strip};
    DrawPass::DrawStill(*thing, camera);
    const std::vector<uint8_t> drawn = camera.target->ReadPixels();
    // The last strip may reach below the picture; only the rows still due are taken, 220 in the
    // example.
    for (int y = 0; y < std::min(rows, height - top); ++y)
      for (int x = 0; x < width; ++x)
        still.pixels_.push_back(Mean(&drawn[Index(x * fine, y * fine, across) * 4], fine, across));
  }
  // The camera outlives this call and FitView sets no viewport, so the next trial relies on the
  // full one being put back.
  camera.viewport = {0, 0, 1, 1};
  camera.target = nullptr;
  for (ModelRenderer* model : thing->GetAllInChildren<ModelRenderer>(true)) model->ForgetMeshes();
  return still;
}

// Passes the nearest edge pixel on from neighbour to neighbour, forth and back.
void StillPicture::Measure() const {
  // Gives for each pixel the step vector to the nearest one that is at least half covered, or,
  // with false, to the nearest that is less covered than that. Those pixels themselves start at
  // zero.
  const auto measure = [&](bool outside) {
    constexpr float kFar = 1e6f;
    std::vector<Vec2> to(pixels_.size(), Vec2(kFar));
    for (size_t i = 0; i < to.size(); ++i)
      if ((pixels_[i].w >= 0.5f) == outside) to[i] = Vec2(0);
    const auto look = [&](int x, int y, int dx, int dy) {
      const int nx = x + dx, ny = y + dy;
      if (nx < 0 || ny < 0 || nx >= width_ || ny >= height_) return;
      Vec2& own = to[static_cast<size_t>(y * width_ + x)];
      // The way by a neighbour is the neighbour's own way plus the step to it.
      const Vec2 other = to[static_cast<size_t>(ny * width_ + nx)] + Vec2(dx, dy);
      if (glm::dot(other, other) < glm::dot(own, own)) own = other;
    };
    for (int round = 0; round < 2; ++round)
      for (int k = 0; k < width_ * height_; ++k) {
        // The first round runs from the upper left and looks left and up, the second runs
        // backwards and looks right and down, so each look meets neighbours already visited in
        // that round.
        const int i = round == 0 ? k : width_ * height_ - 1 - k, s = round == 0 ? -1 : 1;
        const int x = i % width_, y = i / width_;
        look(x, y, s, 0), look(x, y, 0, s), look(x, y, s, s), look(x, y, -s, s);
      }
    return to;
  };
  const std::vector<Vec2> outer = measure(true), inner = measure(false);
  distance_.resize(pixels_.size());
  for (size_t i = 0; i < pixels_.size(); ++i) {
    // Half a pixel is taken off because the edge lies between two pixels: 3 steps outside gives
    // 2.5, 3 steps inside gives -2.5. Up to 1.5 steps, which takes in diagonal neighbours, alpha
    // decides: 0.25 gives 0.25.
    const float out = glm::length(outer[i]), in = glm::length(inner[i]);
    // Next to the edge the covered part of a pixel says it more finely than whole steps.
    distance_[i] = out > 1.5f ? out - 0.5f : in > 1.5f ? 0.5f - in : 0.5f - pixels_[i].w;
  }
}

template <class T>
T StillPicture::At(const std::vector<T>& list, Vec2 at, T outside) const {
  // Pixel centres lie at halves, so 3.5 means pixel 3 exactly.
  at -= 0.5f;
  constexpr float kNear = 1.0f / 512;  // most pictures are drawn as large as they were taken
  // A position a hair below a whole number counts as that number: 2.999 becomes pixel 3 with a
  // part of -0.001, and is returned below without blending.
  const Vec2 low = glm::floor(at + kNear), part = at - low;
  const auto pixel = [&](int dx, int dy) {
    const int x = static_cast<int>(low.x) + dx, y = static_cast<int>(low.y) + dy;
    const bool in = x >= 0 && y >= 0 && x < width_ && y < height_;
    return in ? list[static_cast<size_t>(y * width_ + x)] : outside;
  };
  if (part.x < kNear && part.y < kNear) return pixel(0, 0);
  return glm::mix(glm::mix(pixel(0, 0), pixel(1, 0), part.x),
                  glm::mix(pixel(0, 1), pixel(1, 1), part.x), part.y);
}

Vec4 StillPicture::ColorAt(Vec2 at) const { return At(pixels_, at, Vec4(0)); }
float StillPicture::DistanceAt(Vec2 at) const {
  if (distance_.empty()) Measure();
  // Beyond the picture the way back to it is added.
  const Vec2 in = glm::clamp(at, Vec2(0.5f), Vec2(width_, height_) - 0.5f);
  // The clamped point is never beyond the outermost pixel centres, so the outside value of 0 gets
  // no weight.
  return At(distance_, in, 0.0f) + glm::distance(at, in);
}

}  // namespace engine
