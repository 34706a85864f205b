#include "game/course/GroundBands.h"

#include <array>
#include <cmath>

#include "engine/draw/MeshRenderer.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/World.h"
#include "game/course/CourseTables.h"
#include "game/course/Obstacle.h"
#include "game/course/ZoneDef.h"

namespace game {

namespace {

constexpr int kRow = 8;            // metres between the corners of a strip
constexpr float kWinding = 2.5f;   // metres by which the middle strays from that of the walls ...
constexpr float kWave = 60;        // ... and comes back, about
constexpr float kHeight = 0.028f;  // metres: above patches on the way, below all else
constexpr float kStep = 0.002f;    // by which each strip lies above the one before
constexpr float kUnder = 0.35f;    // metres that one reaches below the next: photos look in there
constexpr float kUnderWalls = 1;   // ... and below the walls

// The way between the walls. Its middle begins and ends where theirs is.
class Stretch {
 public:
  Stretch(const std::vector<Ref<Obstacle>>& left, const std::vector<Ref<Obstacle>>& right,
          float endLeft, float endRight) {
    const size_t tiles = std::min(left.size(), right.size());
    if (tiles == 0) return;
    start_ = left[0]->transform()->position().z;
    length = static_cast<int>(tiles) * kTile;
    waves_ = std::max(1.0f, std::round(static_cast<float>(length) / kWave));
    for (size_t i = 0; i < tiles; ++i)
      walls_.emplace_back(left[i]->transform()->position().x, right[i]->transform()->position().x);
    walls_.emplace_back(endLeft, endRight);
  }

  // A point of the ground: metres along the way, and outwards from its middle or inwards from a
  // wall.
  Vec3 At(auto metres, bool onRight, float off, bool besideWall) const {
    const auto along = static_cast<float>(metres);
    const size_t tile = std::min(static_cast<size_t>(along) / kTile, walls_.size() - 2);
    const float t = along / kTile - static_cast<float>(tile);
    const float z = start_ + along;
    if (besideWall) {
      const Vec2 walls = Lerp(walls_[tile], walls_[tile + 1], t);
      return {onRight ? walls.y - off : walls.x + off, 0, z};
    }
    const Vec2 walls = Lerp(walls_[tile], walls_[tile + 1], t * t * (3 - 2 * t));
    const float wave = std::sin(kPi * waves_ * along / static_cast<float>(length));
    const float middle = (walls.x + walls.y) / 2 + kWinding * wave * std::abs(wave);
    return {onRight ? middle + off : middle - off, 0, z};
  }

  int length = 0;  // metres

 private:
  float start_ = 0, waves_ = 1;
  std::vector<Vec2> walls_;  // x of both where each tile begins, and where the last one ends
};

// Metres from the middle or a wall to an edge.
float EdgeOf(const GroundBand& band, float edge, const Stretch& way, int z, bool onRight) {
  if (edge == 0) return band.besideWalls ? -kUnderWalls : 0;
  if (z % way.length == 0) return edge;
  return edge + band.uneven * std::sin(static_cast<float>(z / kRow) * 2.3f +
                                       (onRight ? 2.0f : 0.0f) + band.to);
}

// A strip along the way, or along some metres of it; `edges(z)`: two points.
void AddStrip(int from, int to, Color color, float height, Mesh& mesh, const auto& edges) {
  for (int z = from; z <= to; z += std::min(kRow, to - from)) {
    std::array<Vec3, 2> points = edges(z);
    if (points[0].x > points[1].x) std::swap(points[0], points[1]);
    const auto next = static_cast<uint32_t>(mesh.vertices.size());
    for (const Vec3& at : points) {
      mesh.vertices.push_back({{at.x, height, at.z}});
      mesh.vertices.back().color = PackColor(color);
    }
    if (z > from)
      for (const uint32_t corner : {next - 2, next, next + 1, next - 2, next + 1, next - 1})
        mesh.indices.push_back(corner);
  }
}

// Where a wider one lies below another, it only reaches under its edge: what is hidden costs, too.
void AddBand(const GroundBand& band, const GroundBand* upper, const Stretch& way, float height,
             Mesh& mesh) {
  const auto at = [&](int z, bool onRight, float off) {
    return way.At(z, onRight, off, band.besideWalls);
  };
  const auto outer = [&](int z, bool onRight) { return EdgeOf(band, band.to, way, z, onRight); };
  if (band.from == 0 && !band.besideWalls && !upper)
    return AddStrip(0, way.length, band.color, height, mesh, [&](int z) {
      return std::array{at(z, false, outer(z, false)), at(z, true, outer(z, true))};
    });
  for (const bool onRight : {false, true})
    AddStrip(0, way.length, band.color, height, mesh, [&](int z) {
      const float to = outer(z, onRight);
      float from = EdgeOf(band, band.from, way, z, onRight);
      if (upper) from = Clamp(EdgeOf(*upper, upper->to, way, z, onRight) - kUnder, from, to);
      return std::array{at(z, onRight, from), at(z, onRight, to)};
    });
}

// The ground itself, as far as no band hides it: between the middle ones and the verges.
void AddGround(const ZoneDef& zone, const Stretch& way, Mesh& mesh) {
  const GroundBand none, wall{.besideWalls = true}, *middle = &none, *verge = &wall;
  for (const GroundBand& band : zone.groundBands) {
    const GroundBand*& widest = band.besideWalls ? verge : middle;
    if (band.from == 0 && band.to > widest->to) widest = &band;
  }
  const Color color = zone.groundMaterial ? zone.groundMaterial->GetColor() : Color::White();
  for (const bool onRight : {false, true}) {
    const auto under = [&](int z, const GroundBand& band, bool besideWall) {
      return way.At(z, onRight, EdgeOf(band, band.to, way, z, onRight) - kUnder, besideWall);
    };
    AddStrip(0, way.length, color, 0, mesh, [&](int z) {
      return std::array{under(z, *middle, false), under(z, *verge, true)};
    });
  }
  // The next zone's strips lie higher or lower: one would see through between them.
  for (const int end : {0, way.length - 1})
    AddStrip(end, end + 1, color, 0, mesh, [&](int z) {
      return std::array{way.At(z, false, 0, true), way.At(z, true, 0, true)};
    });
}

void SpawnMarks(const GroundMark& mark, const ZoneDef& zone, const Stretch& way,
                Transform* parent) {
  const float every = std::max(mark.every, 1.0f);  // else the way is never done
  bool onRight = false;
  for (float z = every / 2; z < static_cast<float>(way.length); z += every)
    for (int side = 0; side < (mark.inTurn || mark.off == 0 ? 1 : 2); ++side) {
      onRight = !onRight;
      const Vec3 at = way.At(z, onRight, mark.off, mark.besideWalls);
      const Vec3 ahead = way.At(z + 0.5f, onRight, mark.off, mark.besideWalls) - at;
      SceneObject* placed =
          ObjectPool::Spawn(mark.thing.get(), {at.x, 0, at.z},
                            AngleAxis(std::atan2(ahead.x, ahead.z) * kRadToDeg, {0, 1, 0}));
      placed->transform()->SetLocalScale({onRight ? 1 : -1, 1, 1});
      placed->transform()->SetParent(parent);
      if (const auto colored = placed->Get<ZoneSpecificColorObject>())
        colored->SetColoursFromZone(zone);
    }
}

}  // namespace

void SpawnGroundBands(const ZoneDef& zone, const std::vector<Ref<Obstacle>>& left,
                      const std::vector<Ref<Obstacle>>& right, float endLeft, float endRight,
                      SceneObject* parent) {
  const Stretch way(left, right, endLeft, endRight);
  if (way.length == 0) return;
  for (const GroundMark& mark : zone.groundMarks) SpawnMarks(mark, zone, way, parent->transform());
  if (zone.groundBands.empty()) return;
  // One mesh of plain colours: it is merged with the stretch and drawn with it.
  auto mesh = std::make_shared<Mesh>();
  mesh->name = "Bands";
  AddGround(zone, way, *mesh);
  float height = kHeight;
  for (size_t i = 0; i < zone.groundBands.size(); ++i) {
    const GroundBand& band = zone.groundBands[i];
    const GroundBand* upper = nullptr;
    for (size_t k = i + 1; k < zone.groundBands.size(); ++k) {
      const GroundBand& later = zone.groundBands[k];
      if (later.besideWalls == band.besideWalls && later.from <= band.from &&
          (!upper || later.to > upper->to))
        upper = &later;
    }
    AddBand(band, upper, way, height, *mesh);
    height += kStep;
  }
  mesh->parts = {{0, static_cast<uint32_t>(mesh->indices.size())}};
  mesh->Changed();
  World::Create("Bands", parent)->Add<MeshRenderer>()->mesh = mesh;
}

}  // namespace game
