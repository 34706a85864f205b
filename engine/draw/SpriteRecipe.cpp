/*
 * Turns a layered picture described in JSON into 8-bit pixels. Load takes the data from a file or
 * a maker, WithBase lays it over its bases, and Read fills the Layer values, with sizes and
 * colours settled before the layers that use them. Drawing walks the layers in list order: Place
 * carries the transform down through the groups, Outline answers how far a point is from a shape's
 * edge, and ShapePainter turns that distance into cover. All blending happens in premultiplied
 * floats on a Sheet, and Draw undoes the premultiplying only at the end.
 */
#include "engine/draw/SpriteRecipe.h"

#include <glm/geometric.hpp>
#include <glm/mat2x2.hpp>
#include <nlohmann/json.hpp>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "engine/draw/StillPicture.h"

namespace engine {
namespace {

using Layer = SpriteRecipe::Layer;
using Effect = SpriteRecipe::Effect;
using Colors = std::map<std::string, Color>;

// The static inside the function is built at the first call, so AddMaker also works from
// initialisers of other source files, whatever order they run in.
Makers& RecipeMakers() {  // filled before main begins
  static Makers makers;
  return makers;
}

// ---- reading

class Reader {
 public:
  explicit Reader(const ReadContext& context) : context_(context) {}
  Colors colors;
  // Stands in as the size of layers that name none, nested ones too, so it must be set before
  // ReadLayers.
  Vec2 picture{64};

  // "#rrggbb", a name from "colors", or a name with a brightness: "main 0.8", "main 1.3".
  Color ReadColor(const Json& j) const {
    if (j.is_string()) {
      const std::string text = j.get<std::string>();
      const size_t space = text.find(' ');
      // Without a space, substr takes the whole text. Read fills the map while it goes through the
      // colours, so a colour can build on one that was read before it.
      if (const auto it = colors.find(text.substr(0, space)); it != colors.end()) {
        if (space == std::string::npos) return it->second;
        const Color c = it->second;
        // Up to 1 the colour is darkened, above 1 it goes towards white: 1.3 is 30% of the way.
        // Alpha stays as it was. If the number does not parse, the whole text falls through to the
        // ordinary colour reader.
        if (const auto light = Parse<float>(text.substr(space + 1)))
          return (*light <= 1 ? c * *light : Lerp(c, Color::White(), *light - 1)).WithAlpha(c.a);
      }
    }
    Color c;
    Field<Color>::Read(c, j, context_);
    return c;
  }

  Effect ReadEffect(const Json& j) const {
    Effect e;
    // Kept as raw JSON because the field reader knows nothing of the recipe's own colour names.
    // When it is missing, the default colour of Effect stays.
    Json color;
    ReadFields(j, context_, [&](FieldVisitor& visit) {
      visit("offset", e.offset);
      visit("blur", e.blur);
      visit("grow", e.grow);
      visit("color", color);
    });
    if (!color.is_null()) e.color = ReadColor(color);
    return e;
  }

  std::vector<Layer> ReadLayers(const Json& j) const {
    std::vector<Layer> list;
    // A copy, since the shared context's path is overwritten for each entry and again by nested
    // lists. Every level appends its index to the path that it was entered with, and puts that
    // path back when done.
    const std::string path = context_.path;
    for (size_t i = 0, n = ListSize(j, context_); i < n; ++i) {
      context_.path = path + "[" + std::to_string(i) + "]";
      list.push_back(ReadLayer(j[i]));
    }
    context_.path = path;
    return list;
  }

 private:
  Layer ReadLayer(const Json& j) const {
    Layer l;
    // These fields come in more than one form or depend on each other, so they are kept raw and
    // worked out below, once all have been visited.
    Json size, inset, corner, fill, outline, shadow, inside, layers, sprite;
    ReadFields(j, context_, [&](FieldVisitor& visit) {
      visit("shape", l.shape);
      visit("mode", l.mode);
      visit("at", l.at);
      visit("size", size);
      visit("inset", inset);
      visit("scale", l.scale);
      visit("turn", l.turn);
      visit("opacity", l.opacity);
      visit("soft", l.soft);
      visit("width", l.width);
      visit("from", l.from);
      visit("to", l.to);
      visit("inner", l.inner);
      visit("corner", corner);
      visit("points", l.points);
      visit("copies", l.copies);
      visit("closed", l.closed);
      visit("smooth", l.smooth);
      visit("mirror", l.mirror);
      visit("flip", l.flip);
      visit("path", l.path);
      visit("fill", fill);
      visit("radial", l.radial);
      visit("direction", l.direction);
      visit("outline", outline);
      visit("shadow", shadow);
      visit("inside", inside);
      visit("layers", layers);
      visit("sprite", sprite);
      visit("model", l.model);
      visit("view", l.view);
    });
    // The size must be settled before the inset, which is taken off it.
    l.size = picture;
    if (size.is_number())
      l.size = Vec2(size.get<float>());
    else if (!size.is_null())
      Field<Vec2>::Read(l.size, size, context_);
    // One number is the same margin on all sides, so the middle stays where it is.
    if (inset.is_number()) {
      l.size -= Vec2(2 * inset.get<float>());
    } else if (!inset.is_null()) {  // left, bottom, right, top
      // Uneven margins also move the middle: left 10 and right 2 make the layer 12 narrower and
      // shift it by 4 to the right.
      Vec4 in(0);
      Field<Vec4>::Read(in, inset, context_);
      l.size -= Vec2(in.x + in.z, in.y + in.w);
      l.at += Vec2(in.x - in.z, in.y - in.w) * 0.5f;
    }
    if (corner.is_number())
      l.corner = Vec4(corner.get<float>());
    else if (!corner.is_null())
      Field<Vec4>::Read(l.corner, corner, context_);
    // An array that begins with a number is one colour written as components; any other array that
    // is not empty is a list of colours for a gradient.
    if (fill.is_array() && !fill.empty() && !fill[0].is_number())
      for (const Json& c : fill) l.fill.push_back(ReadColor(c));
    else if (!fill.is_null())
      l.fill.push_back(ReadColor(fill));
    if (!outline.is_null()) {
      Json color;
      ReadFields(outline, context_, [&](FieldVisitor& visit) {
        visit("width", l.outline);
        visit("color", color);
      });
      l.outlineColor = color.is_null() ? Color::Black() : ReadColor(color);
    }
    if (!shadow.is_null()) l.shadow = ReadEffect(shadow);
    if (inside.is_array())
      for (const Json& e : inside) l.inside.push_back(ReadEffect(e));
    else if (!inside.is_null())
      l.inside.push_back(ReadEffect(inside));
    // What is set here overrides "shape", and the later of these cases wins: a model over layers,
    // a sprite over both.
    if (!layers.is_null()) {
      l.shape = SpriteShape::Group;
      l.layers = ReadLayers(layers);
    }
    if (!l.model.empty()) l.shape = SpriteShape::Model;
    if (sprite.is_string()) {
      l.shape = SpriteShape::Group;
      if (auto other = SpriteRecipe::Load(sprite.get<std::string>())) {
        // The smaller ratio keeps the proportions and lets the whole fit: a 64 by 64 recipe in a
        // 32 by 64 layer is scaled by 0.5. Only its layers are taken over; its detail and border
        // have no effect here.
        const Vec2 fit = l.size / other->size;
        l.scale *= std::min(fit.x, fit.y);
        l.layers = std::move(other->layers);
      } else {
        context_.Error("there is no recipe \"" + sprite.get<std::string>() + "\"");
      }
    }
    return l;
  }
  // Held by reference, so the context must outlive the reader, and changes of its path are seen by
  // both.
  const ReadContext& context_;
};

// Lays a recipe over the one that it builds on.
std::optional<Json> WithBase(Json data, const std::string& name, int depth = 0) {
  // Data without a base is returned as it is, which ends the recursion.
  const auto base = data.find("base");
  if (base == data.end()) return data;
  const std::string path = base->is_string() ? base->get<std::string>() : "";
  auto below = Assets::ReadJson(path + ".sprite");
  // Up to eight bases can stand below a recipe; a ninth fails, and so does a recipe that leads
  // back to itself. A failure below gives none here too, so every level up the chain logs its own
  // error.
  if (below && depth < 8) below = WithBase(std::move(*below), path, depth + 1);
  if (!below || !below->is_object() || depth >= 8) {
    Log::Error("{}: base: there is no recipe \"{}\"", name, path);
    return std::nullopt;
  }
  for (const auto& [key, value] : data.items()) {
    if (key == "base") continue;
    // Creates a null member if the base has none. Colours are merged name by name and "moreLayers"
    // is appended to the layers of the base, while all other members, "layers" included, replace
    // the base's whole value.
    Json& to = (*below)[key];
    if (key == "colors" && to.is_object() && value.is_object())
      to.update(value);
    else if (key == "moreLayers" && value.is_array())
      for (const Json& layer : value) (*below)["layers"].push_back(layer);
    else
      to = value;
  }
  // The loop leaves an empty "moreLayers" behind when it looks up that key, and a base may bring
  // its own.
  below->erase("moreLayers");
  return below;
}

// ---- distances: below zero inside, in the layer's own units

float ToSegment(Vec2 p, Vec2 a, Vec2 b) {
  const Vec2 along = b - a, from = p - a;
  // This is the squared length. Where both ends are the same point it is zero, and the distance to
  // that point is taken instead of dividing by it.
  const float length = glm::dot(along, along);
  return glm::length(from - along * (length > 0 ? Clamp01(glm::dot(from, along) / length) : 0));
}

// Takes the nearest edge for the distance and counts crossings of a ray to the right for the sign,
// so where a path overlaps itself an even count is outside. Squares are compared, which leaves one
// root for the end. Callers make sure of at least three points.
float ToPolygon(Vec2 p, const std::vector<Vec2>& points) {
  float nearest = 1e9f;
  bool in = false;
  for (size_t i = 0, j = points.size() - 1; i < points.size(); j = i++) {
    const Vec2 a = points[i], b = points[j];
    const Vec2 along = b - a, from = p - a;
    const float t = Clamp01(glm::dot(from, along) / std::max(glm::dot(along, along), 1e-9f));
    const Vec2 off = from - along * t;
    nearest = std::min(nearest, glm::dot(off, off));
    // Comparing one end with > and the other alike counts a corner on the ray for one of its edges
    // only, and skips level edges, so the division is never by zero.
    if ((a.y > p.y) != (b.y > p.y) && p.x < (b.x - a.x) * (p.y - a.y) / (b.y - a.y) + a.x) in = !in;
  }
  return in ? -std::sqrt(nearest) : std::sqrt(nearest);
}

// Picks the radius of the quarter that p lies in, no larger than the smaller half, then measures
// to a box shrunk by it. With half 10 and no radius, the point (13, 14) gives q = (3, 4) and a
// distance of 5; the middle gives -10.
float ToBox(Vec2 p, Vec2 half, const Vec4& corner) {
  float r = p.x < 0 ? (p.y > 0 ? corner.x : corner.w) : (p.y > 0 ? corner.y : corner.z);
  r = std::min(r, std::min(half.x, half.y));
  const Vec2 q = glm::abs(p) - half + r;
  return std::min(std::max(q.x, q.y), 0.0f) + glm::length(glm::max(q, Vec2(0))) - r;
}

// Exact for a circle, otherwise an estimate that is zero on the edge. With half (20, 10), the
// point (30, 0) has a = 1.5 and b = 0.075, which gives 10. In the very middle b goes to zero,
// hence the separate answer there.
float ToEllipse(Vec2 p, Vec2 half) {
  if (half.x == half.y) return glm::length(p) - half.x;
  const float a = glm::length(p / half), b = glm::length(p / (half * half));
  return b < 1e-6f ? -std::min(half.x, half.y) : a * (a - 1) / b;
}

Vec2 OnCircle(float degrees) {  // from the top, clockwise
  return {std::sin(degrees * kDegToRad), std::cos(degrees * kDegToRad)};
}

// Rounds a path by curves through its points.
std::vector<Vec2> Smoothed(const std::vector<Vec2>& p, bool closed) {
  const auto n = static_cast<int>(p.size());
  if (n < 3) return p;
  const auto at = [&](int i) {
    // A closed path wraps around to find its neighbours; an open one repeats its end points.
    return p[static_cast<size_t>(closed ? (i + n) % n : Clamp(i, 0, n - 1))];
  };
  std::vector<Vec2> out;
  for (int i = 0; i < (closed ? n : n - 1); ++i)
    for (int k = 0; k < 8; ++k)
      out.push_back(Spline(at(i - 1), at(i), at(i + 1), at(i + 2), static_cast<float>(k) / 8));
  // The steps of a span stop at 7/8, so an open path still lacks its last point: four points
  // become 3 * 8 + 1 = 25. A closed one ends where it began and needs none.
  if (!closed) out.push_back(p.back());
  return out;
}

// A layer made ready for asking its distance many times.
class Outline {
 public:
  // Corners are rounded by building the points smaller by round_ and letting Distance take round_
  // off again: half 32 with corner 4 puts them at 28. Star and gear use the one radius r and keep
  // their proportions; shapes that use inner stretch with the size.
  Outline(const Layer& l, float pixels) : l_(l), half_(l.size * 0.5f), round_(l.corner.x) {
    const float r = std::max(std::min(half_.x, half_.y) - round_, 0.01f);
    const Vec2 inner = glm::max(half_ - round_, Vec2(0.01f));
    const auto scaled = [&](std::initializer_list<Vec2> points) {
      for (const Vec2 p : points) points_.push_back(p * inner);
    };
    switch (l.shape) {
      case SpriteShape::Star:
        for (int i = 0; i < l.points * 2; ++i)
          points_.push_back(
              OnCircle(180.0f * static_cast<float>(i) / static_cast<float>(l.points)) *
              (i % 2 ? r * l.inner : r));
        break;
      case SpriteShape::Gear: {
        // The parts are fractions of one tooth's angle. With 8 points a tooth has 45 degrees, its
        // top spans 0.34 of that, 15.3 degrees, and its foot 0.54, 24.3 degrees.
        const float tooth = 360.0f / static_cast<float>(l.points);
        for (int i = 0; i < l.points; ++i)
          for (const auto& [part, radius] :
               {std::pair{-0.27f, l.inner}, {-0.17f, 1.0f}, {0.17f, 1.0f}, {0.27f, l.inner}})
            points_.push_back(OnCircle((static_cast<float>(i) + part) * tooth) * (r * radius));
        break;
      }
      case SpriteShape::Polygon:
        // A given path is used in the layer's units as it stands, not made smaller, so rounding
        // makes this polygon grow.
        if (!l.path.empty())
          points_ = l.smooth ? Smoothed(l.path, true) : l.path;
        else
          for (int i = 0; i < l.points; ++i)
            points_.push_back(
                OnCircle(360.0f * static_cast<float>(i) / static_cast<float>(l.points)) * inner);
        break;
      case SpriteShape::Line:
        points_ = l.smooth ? Smoothed(l.path, l.closed) : l.path;
        // Distance measures between neighbouring points, so the closing stretch needs the first
        // point once more.
        if (l.closed && !points_.empty()) points_.push_back(points_.front());
        break;
      case SpriteShape::Arrow: {  // to the right
        // Both are in shares of the half size, since scaled multiplies them again. For 64 by 32
        // with inner 0.5 the neck is at 1 - 2 * 0.5 * 16 / 32 = 0.5, which makes the head 16 long,
        // half the height.
        const float shaft = l.width / 2 / half_.y, neck = 1 - 2 * l.inner * half_.y / half_.x;
        scaled({{-1, shaft},
                {neck, shaft},
                {neck, 1},
                {1, 0},
                {neck, -1},
                {neck, -shaft},
                {-1, -shaft}});
        break;
      }
      case SpriteShape::Heart: {
        // Two arcs, then straight to the tip: sides that bend inwards would end in a drop, once
        // rounded.
        constexpr float kRadius = 0.54f, kFrom = -58.4f, kTo = 128.1f;  // degrees of the right arc
        constexpr int kSteps = 24;
        // The arc's middle is at (0.46, 0.46), so it touches 1 above and at the right. It starts
        // on the axis, as 0.54 * sin(-58.4) is about -0.46, and ends where the line to the tip is
        // tangent, so no kink shows.
        for (int i = 0; i <= kSteps; ++i)
          points_.push_back(Vec2(1 - kRadius) +
                            kRadius * OnCircle(Lerp(kFrom, kTo, static_cast<float>(i) / kSteps)));
        points_.push_back({0, -1});
        // Goes back over the arc mirrored, to keep the points in order around the shape. Point 0
        // lies on the axis and is left out.
        for (int i = kSteps; i > 0; --i)
          points_.push_back(points_[static_cast<size_t>(i)] * Vec2(-1, 1));
        for (Vec2& p : points_) p *= inner;
        break;
      }
      case SpriteShape::Drop:  // its point is at the top
        for (int i = 0; i < 40; ++i) {
          // The squared sine narrows the top to a point. The widest place is at a third of the
          // turn, at about 0.84 of the half width.
          const float t = static_cast<float>(i) / 40 * 2 * kPi, s = std::sin(t / 2);
          points_.push_back(Vec2(std::sin(t) * s * s * 1.3f, std::cos(t)) * inner);
        }
        break;
      case SpriteShape::Check:
        points_ = {Vec2(-1, -0.05f) * half_, Vec2(-0.3f, -0.75f) * half_, Vec2(1, 0.75f) * half_};
        break;
      case SpriteShape::Model:
        // The still is taken at the size that it will have on the sheet, at least one pixel each
        // way.
        pixels_ = glm::max(glm::round(l.size * pixels), Vec2(1));
        still_ = StillPicture::Take(l.model, l.view, static_cast<int>(pixels_.x),
                                    static_cast<int>(pixels_.y));
        break;
      default:
        break;
    }
  }

  const StillPicture& still() const { return still_; }
  // From units around the middle, upwards, to the still's pixels from its upper left: (-size.x /
  // 2, size.y / 2) becomes (0, 0).
  Vec2 OnStill(Vec2 p) const {
    return Vec2(0.5f + p.x / l_.size.x, 0.5f - p.y / l_.size.y) * pixels_;
  }

  // Negative inside, and 1e9 where there is nothing to draw, such as a polygon of fewer than three
  // points.
  float Distance(Vec2 p) const {
    switch (l_.shape) {
      case SpriteShape::Box:
        return ToBox(p, half_, l_.corner);
      case SpriteShape::Circle:
        return ToEllipse(p, half_);
      case SpriteShape::Ring: {
        // The radius of the band's middle line, so that the outer edge touches the smaller half:
        // half 32 and width 4 give 30, and a point 33 from the middle is 1 outside. Only a full
        // ring can be an ellipse.
        const float r = std::min(half_.x, half_.y) - l_.width / 2;
        if (l_.to - l_.from >= 360)
          return std::abs(ToEllipse(p, half_ - l_.width / 2)) - l_.width / 2;
        return ArcDistance(p, r) - l_.width / 2;
      }
      case SpriteShape::Pie: {
        const float disc = ToEllipse(p, half_);
        if (l_.to - l_.from >= 360) return disc;
        const Vec2 a = OnCircle(l_.from), b = OnCircle(l_.to);
        // Each is the distance to a line through the middle, negative on the pie's side. Up to 180
        // degrees a point must be within both, hence the max; beyond that one is enough. From 0 to
        // 90 they are -p.x and -p.y, which leaves the upper right quarter.
        const float fromA = a.x * p.y - a.y * p.x, fromB = p.x * b.y - p.y * b.x;
        const float sides = l_.to - l_.from > 180 ? std::min(fromA, fromB) : std::max(fromA, fromB);
        return std::max(disc, sides);
      }
      case SpriteShape::Line:
      case SpriteShape::Check: {
        float nearest = 1e9f;
        for (size_t i = 1; i < points_.size(); ++i)
          nearest = std::min(nearest, ToSegment(p, points_[i - 1], points_[i]));
        return nearest - l_.width / 2;
      }
      case SpriteShape::Cross: {
        const Vec2 q = glm::abs(p);
        return std::min(ToBox(q, {half_.x, l_.width / 2}, l_.corner),
                        ToBox(q, {l_.width / 2, half_.y}, l_.corner));
      }
      case SpriteShape::Group:
        return 1e9f;
      case SpriteShape::Model:
        return still_.empty() ? 1e9f : still_.DistanceAt(OnStill(p)) * l_.size.x / pixels_.x;
      default:
        return points_.size() < 3 ? 1e9f : ToPolygon(p, points_) - round_;
    }
  }

  // Whether Distance never changes by more than the way gone.
  bool isEven() const {
    // DrawRow skips pixels on the strength of this, so a shape may be named here only if it holds.
    // The ellipse is an estimate and does not qualify; shapes left out are merely slower, as every
    // pixel is measured.
    const bool round = l_.shape == SpriteShape::Circle || l_.shape == SpriteShape::Ring;
    return points_.size() > 1 || l_.shape == SpriteShape::Box || (round && half_.x == half_.y);
  }

  // Two corners that hold all of it.
  std::pair<Vec2, Vec2> Corners() const {
    std::vector<Vec2> points = points_;
    if (l_.shape == SpriteShape::Ring && l_.to - l_.from < 360) {
      const float r = std::min(half_.x, half_.y);
      points = {OnCircle(l_.from) * r, OnCircle(l_.to) * r};
      // An arc reaches furthest at its ends or where it crosses an axis: from 45 to 200 the
      // crossings at 90 and 180 are added.
      for (float a = std::ceil(l_.from / 90) * 90; a < l_.to; a += 90)
        points.push_back(OnCircle(a) * r);
    }
    Vec2 lo = -half_, hi = half_;
    if (!points.empty()) lo = hi = points[0];
    for (const Vec2 p : points) {
      lo = glm::min(lo, p);
      hi = glm::max(hi, p);
    }
    // A line is drawn around its points and rounding reaches past them. For other shapes this is
    // just slack, which costs some empty pixels.
    const float more = l_.width + round_;
    return {lo - more, hi + more};
  }

 private:
  float ArcDistance(Vec2 p, float r) const {
    // With x before y the angle runs clockwise from the top, as in OnCircle, and Repeat counts it
    // from the start of the arc. Past the arc the nearer end point counts, which rounds the ends.
    const float angle = Repeat(std::atan2(p.x, p.y) * kRadToDeg - l_.from, 360);
    if (angle <= l_.to - l_.from) return std::abs(glm::length(p) - r);
    return std::min(glm::length(p - OnCircle(l_.from) * r), glm::length(p - OnCircle(l_.to) * r));
  }
  // Not a copy: the layer has to live as long as the outline.
  const Layer& l_;
  Vec2 half_;
  float round_;
  std::vector<Vec2> points_;
  StillPicture still_;
  Vec2 pixels_{1};
};

// ---- drawing, in premultiplied colours

struct Place {  // from a layer's units to pixels
  glm::mat2 turn{1};
  Vec2 at{0};
  float scale = 1;  // pixels for one unit
  // A positive turn is clockwise, hence the minus. The flip negates the layer's own x axis before
  // it is turned, and the layer's position follows the outer place alone.
  Place Then(const Layer& l) const {
    const float c = std::cos(-l.turn * kDegToRad) * l.scale,
                s = std::sin(-l.turn * kDegToRad) * l.scale;
    glm::mat2 own(c, s, -s, c);
    if (l.flip) own[0] = -own[0];
    return {turn * own, at + turn * l.at, scale * l.scale};
  }
};

struct Sheet {
  int width, height;
  std::vector<Vec4> pixels;
  Sheet(int w, int h)
      : width(w), height(h), pixels(static_cast<size_t>(w) * static_cast<size_t>(h), Vec4(0)) {}
  // Does not check its range; Draw clamps the rectangle to the sheet first.
  Vec4& At(int x, int y) {
    return pixels[static_cast<size_t>(y) * static_cast<size_t>(width) + static_cast<size_t>(x)];
  }
};

// Expects c premultiplied. Inside leaves the alpha below unchanged, as c.w * to.w + to.w * (1 -
// c.w) is to.w again. Cut uses only the alpha of c: 0.25 leaves three quarters of what is there.
void Put(Vec4& to, Vec4 c, SpriteMode mode) {
  const float left = 1 - c.w;
  switch (mode) {
    case SpriteMode::Over:  // nearly always; written out it takes half as long
      to = {c.x + to.x * left, c.y + to.y * left, c.z + to.z * left, c.w + to.w * left};
      break;
    case SpriteMode::Behind:
      to = to + c * (1 - to.w);
      break;
    case SpriteMode::Inside:
      to = c * to.w + to * left;
      break;
    case SpriteMode::Cut:
      to = to * left;
      break;
  }
}

Vec4 Premultiplied(Color c, float cover) {
  const float a = c.a * cover;
  return {c.r * a, c.g * a, c.b * a, a};
}

// The fill must not be empty, and past the first line it has at least two colours.
Color FillAt(const Layer& l, Vec2 p) {
  if (l.fill.size() == 1) return l.fill[0];
  const Vec2 half = glm::max(l.size * 0.5f, Vec2(0.01f));
  float t;
  if (l.radial) {
    t = glm::length(p / half);
  } else {
    const float a = l.direction * kDegToRad;
    const Vec2 along(-std::sin(a), -std::cos(a));
    // The divisor is the extent of the layer along the direction, so t runs from 0 to 1 across it.
    // Straight down with half 10, the top has 0.5 - 10 / 20 = 0.
    t = 0.5f + glm::dot(p, along) / (2 * (std::abs(along.x) * half.x + std::abs(along.y) * half.y));
  }
  t = Clamp01(t) * static_cast<float>(l.fill.size() - 1);
  // With three colours t = 0.75 becomes 1.5, halfway from the second to the third. The limit keeps
  // t = 1 in the last pair instead of reading past the end.
  const auto i = std::min(static_cast<size_t>(t), l.fill.size() - 2);
  return Lerp(l.fill[i], l.fill[i + 1], t - static_cast<float>(i));
}

void DrawLayers(Sheet& sheet, const std::vector<Layer>& layers, const Place& place);

class ShapePainter {
 public:
  ShapePainter(const Layer& l, const Place& place)
      : l_(l),
        place_(place),
        outline_(l, place.scale),
        pixel_(1 / place.scale),
        back_(glm::inverse(place.turn)) {
    const auto reach = [](const Effect& e) {
      return glm::length(e.offset) + e.blur + std::abs(e.grow);
    };
    // How far paint can reach outside the edge; it widens the rectangle in Draw. Too small a value
    // would cut off shadows and soft edges.
    beyond_ = l.outline + l.soft + pixel_;
    if (l.shadow)
      beyond_ += glm::length(l.shadow->offset) + l.shadow->blur + std::max(l.shadow->grow, 0.0f);
    // How far from the edge, to either side, the distance still matters. Shading along the inside
    // counts here but not in beyond_, as it never leaves the shape. Any new effect has to be
    // added, or DrawRow will skip over it.
    far_ = beyond_;
    if (l.shadow) far_ = std::max(far_, reach(*l.shadow));
    for (const Effect& e : l.inside) far_ = std::max(far_, reach(e));
    far_ = outline_.isEven() ? far_ + pixel_ : 1e9f;
  }

  void Draw(Sheet& sheet) const {
    const auto [lo, hi] = outline_.Corners();
    Vec2 least(1e9f), most(-1e9f);
    // A turned layer can have any of its four corners outermost, so all are placed.
    for (const Vec2 corner : {lo, hi, Vec2(lo.x, hi.y), Vec2(hi.x, lo.y)}) {
      const Vec2 at = place_.at + place_.turn * corner;
      least = glm::min(least, at - beyond_ * place_.scale);
      most = glm::max(most, at + beyond_ * place_.scale);
    }
    const int x0 = Clamp(static_cast<int>(least.x), 0, sheet.width);
    // The end is exclusive and the cast drops the fraction; the 2 makes up for both.
    const int x1 = Clamp(static_cast<int>(most.x) + 2, 0, sheet.width);
    const int y0 = Clamp(static_cast<int>(least.y), 0, sheet.height);
    const int y1 = Clamp(static_cast<int>(most.y) + 2, 0, sheet.height);
    // A bare model needs no distances, so its colours go straight to the sheet.
    const bool isPicture = !outline_.still().empty() && l_.fill.empty() && !l_.shadow &&
                           l_.inside.empty() && l_.outline <= 0;
    for (int y = y0; y < y1; ++y)
      if (isPicture)
        for (int x = x0; x < x1; ++x)
          Put(sheet.At(x, y), PictureAt(PlaceOf(x, y)) * l_.opacity, l_.mode);
      else
        DrawRow(sheet, y, x0, x1);
  }

 private:
  // Far from the edge one pixel is as the next: there the distance is not measured anew.
  void DrawRow(Sheet& sheet, int y, int from, int to) const {
    // Of what is only an outline the inside is as empty as the outside.
    const bool isHollow =
        l_.fill.empty() && !l_.shadow && l_.inside.empty() && l_.mode != SpriteMode::Cut;
    // A run can share one colour if the fill does not change along the row: a gradient straight
    // down qualifies while a step to the right leaves the layer's y unchanged.
    const bool oneColor = l_.fill.size() <= 1 || (!l_.radial && l_.direction == 0 && !back_[0].y);
    float distance = 0;
    for (int x = from, alike = from; x < to; ++x) {
      const Vec2 p = PlaceOf(x, y);
      if (x >= alike) {
        distance = outline_.Distance(p);
        if (const float away = std::abs(distance) - far_; away > 0) {
          // One pixel changes the distance by at most pixel_. With far_ 3, distance 10 and pixel_
          // 1, the 7 pixels after this one are still at least 3 away.
          alike = x + 1 + static_cast<int>(away / pixel_);
          if (distance > 0 || isHollow) {
            // One less, because the loop adds it again.
            x = alike - 1;
            continue;
          }
        }
      }
      Vec4 shadow(0), color(0);
      Paint(p, distance, x < alike, shadow, color);
      // Zero, or an end not beyond x, makes the loop below paint a single pixel. Otherwise it
      // moves x on itself and repeats the result over the run.
      const int end = oneColor ? std::min(alike, to) : 0;
      for (;; ++x) {
        Vec4& pixel = sheet.At(x, y);
        if (shadow.w > 0) Put(pixel, shadow, l_.mode);
        Put(pixel, color, l_.mode);
        if (x + 1 >= end) break;
      }
    }
  }

  void Paint(Vec2 p, float distance, bool isFar, Vec4& shadow, Vec4& color) const {
    // Far from the edge a shifted distance would give the same cover, so it is not measured.
    const auto at = [&](Vec2 offset) { return isFar ? distance : outline_.Distance(p - offset); };
    if (l_.shadow) {
      const Effect& e = *l_.shadow;
      shadow = Premultiplied(e.color, Softly(at(e.offset) - e.grow, e.blur) * l_.opacity);
    }
    const float whole = Cover(distance - l_.outline, l_.soft);
    // The shadow is already set by now and is still drawn where the shape itself has no cover. A
    // model goes on, because its cover comes from its picture.
    if (whole <= 0 && outline_.still().empty()) return;
    float in = l_.outline > 0 ? Cover(distance, l_.soft) : whole;
    if (!l_.fill.empty()) {
      color = Premultiplied(FillAt(l_, p), in);
    } else if (!outline_.still().empty()) {
      color = PictureAt(p);
      in = color.w;
    } else if (l_.mode == SpriteMode::Cut) {
      // Without a fill the bare shape still has to cut, and only alpha matters for that.
      color = Vec4(in);
    }
    for (const Effect& e : l_.inside) {
      // The effect falls on what the shifted shape does not cover: 1 within the layer and 0.25 of
      // the shifted one leave 0.75.
      const float s = in - std::min(in, Softly(at(e.offset) + e.grow, e.blur));
      if (s > 0) Put(color, Premultiplied(e.color, s), SpriteMode::Inside);
    }
    // The outline gets what the fill leaves of a pixel, so no gap shows between them: 0.4 of fill
    // under a whole cover of 1 leaves 0.6.
    if (l_.outline > 0) color += Premultiplied(l_.outlineColor, std::max(whole - in, 0.0f));
    color *= l_.opacity;
  }

  // The half asks at the middle of the pixel, not at its corner.
  Vec2 PlaceOf(int x, int y) const { return back_ * (Vec2(x, y) + 0.5f - place_.at); }
  Vec4 PictureAt(Vec2 p) const { return outline_.still().ColorAt(outline_.OnStill(p)); }
  // Half on the edge itself, running from 1 to 0 over soft, but never over less than one pixel,
  // which is what smooths hard edges.
  float Cover(float distance, float soft) const {
    return Clamp01(0.5f - distance / std::max(soft, pixel_));
  }
  // The doubled width lets the blur reach its full length to both sides: blur 4 fades from 4
  // inside to 4 outside, eased at both ends.
  float Softly(float distance, float blur) const {
    const float t = Cover(distance, blur * 2);
    return t * t * (3 - 2 * t);
  }

  const Layer& l_;
  const Place& place_;
  const Outline outline_;
  const float pixel_;  // in the layer's units, as all distances
  const glm::mat2 back_;
  float beyond_;  // the edge it is still seen
  float far_;     // from the edge all is alike
};

void DrawLayer(Sheet& sheet, const Layer& l, const Place& above) {
  const Place place = above.Then(l);
  if (l.shape != SpriteShape::Group) return ShapePainter(l, place).Draw(sheet);
  // Drawn straight onto the sheet, so a Cut or Behind layer in such a group also acts on what lies
  // below the group.
  if (l.mode == SpriteMode::Over && l.opacity == 1) return DrawLayers(sheet, l.layers, place);
  // On a sheet of its own the group is blended as one, so its overlapping layers do not show
  // through each other when it is faded, and its modes act within it alone.
  Sheet own(sheet.width, sheet.height);
  DrawLayers(own, l.layers, place);
  for (size_t i = 0; i < own.pixels.size(); ++i)
    if (own.pixels[i].w > 0) Put(sheet.pixels[i], own.pixels[i] * l.opacity, l.mode);
}

void DrawLayers(Sheet& sheet, const std::vector<Layer>& layers, const Place& place) {
  for (const Layer& l : layers)
    for (int side = 0; side < (l.mirror ? 2 : 1); ++side)
      for (int i = 0; i < l.copies; ++i) {
        // Serves only to carry a turn and a flip into Then. Six copies stand 60 degrees apart, and
        // with mirror each is drawn once more, flipped.
        Layer round;  // about the middle of what the layer stands in
        round.turn = 360.0f * static_cast<float>(i) / static_cast<float>(std::max(l.copies, 1));
        round.flip = side == 1;
        DrawLayer(sheet, l, l.copies > 1 || l.mirror ? place.Then(round) : place);
      }
}

}  // namespace

void SpriteRecipe::AddMaker(const std::string& prefix, Makers::Maker maker) {
  RecipeMakers().Add(prefix, std::move(maker));
}

std::optional<SpriteRecipe> SpriteRecipe::Load(const std::string& path) {
  std::optional<Json> data;
  // A file wins over a maker of the same path. None is returned only if neither knows the path;
  // data that cannot be read or lacks its base gives an empty recipe with the default size.
  if (!Assets::FindFile(path, {".sprite.json"}).empty()) {
    data = Assets::ReadJson(path + ".sprite");
  } else {
    data = RecipeMakers().Make(path);
    if (!data) return std::nullopt;
  }
  if (data) data = WithBase(std::move(*data), path);
  return Read(data ? *data : Json::object(), path);
}

SpriteRecipe SpriteRecipe::Read(const Json& data, const std::string& name) {
  const ReadContext context(nullptr, nullptr, name + ".sprite.json", "");
  SpriteRecipe r;
  r.name = name;
  Json colors, size, border, layers;
  ReadFields(data, context, [&](FieldVisitor& visit) {
    visit("size", size);
    visit("border", border);
    visit("detail", r.detail);
    visit("repeat", r.repeat);
    visit("colors", colors);
    visit("layers", layers);
  });
  if (size.is_number())
    r.size = Vec2(size.get<float>());
  else if (!size.is_null())
    Field<Vec2>::Read(r.size, size, context);
  // Together with the limit on detail this bounds a picture to 2048 * 8 = 16384 pixels a side, and
  // to no less than one unit.
  r.size = glm::clamp(r.size, Vec2(1), Vec2(2048));
  r.detail = Clamp(r.detail, 0.1f, 8.0f);
  if (border.is_number())
    r.border = Vec4(border.get<float>());
  else if (!border.is_null())
    Field<Vec4>::Read(r.border, border, context);
  Reader reader(context);
  // The size and the colours have to be in the reader before the layers are read, as both are
  // looked up there.
  reader.picture = r.size;
  if (!colors.is_null())
    ForMembers(colors, context, [&](const std::string& key, const Json& value) {
      reader.colors[key] = reader.ReadColor(value);
    });
  context.path = "layers";
  if (!layers.is_null()) r.layers = reader.ReadLayers(layers);
  return r;
}

Picture SpriteRecipe::Draw() const {
  const int w = std::max(1, static_cast<int>(std::lround(size.x * detail)));
  const int h = std::max(1, static_cast<int>(std::lround(size.y * detail)));
  Sheet sheet(w, h);
  // Recipes measure from the middle, upwards; pictures begin with the top row.
  Place place;
  // With size 64 and detail 2 the sheet is 128 high, and the point (0, 32) lands at 64 - 2 * 32 =
  // 0, the top.
  place.turn = glm::mat2(detail, 0, 0, -detail);
  place.at = Vec2(w, h) * 0.5f;
  place.scale = detail;
  DrawLayers(sheet, layers, place);
  Picture p{w, h, std::vector<uint8_t>(sheet.pixels.size() * 4)};
  for (size_t i = 0; i < sheet.pixels.size(); ++i) {
    const Vec4 c = sheet.pixels[i];
    if (c == Vec4(0)) continue;
    // Back to plain colour: red 0.25 under alpha 0.5 becomes 0.5 and is stored as 128. Without
    // alpha there is nothing to divide by.
    const float undo = c.w > 0 ? 1 / c.w : 0;
    for (int k = 0; k < 4; ++k)
      p.rgba[i * 4 + static_cast<size_t>(k)] =
          static_cast<uint8_t>(Clamp01(k < 3 ? c[k] * undo : c.w) * 255 + 0.5f);
  }
  p.SpreadEdges();
  return p;
}

}  // namespace engine
