#include "engine/core/Curve.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace engine {

Curve::Curve(std::initializer_list<Vec2> points) {
  for (const Vec2 p : points) keys_.push_back({p.x, p.y, 0, 0});
  Smooth(keys_, std::vector<bool>(keys_.size(), true));
}

void Curve::Smooth(std::vector<Key>& keys, const std::vector<bool>& smooth) {
  const auto slope = [&](size_t i) {
    const float time = keys[i + 1].time - keys[i].time;
    return time > 0 ? (keys[i + 1].value - keys[i].value) / time : 0.0f;
  };
  for (size_t i = 0; i < keys.size(); ++i) {
    if (!smooth[i]) continue;
    const size_t before = i > 0 ? i - 1 : 0, after = i + 1 < keys.size() ? i : before;
    keys[i].in = keys[i].out = keys.size() > 1 ? SmoothSlope(slope(before), slope(after)) : 0;
  }
}

float Curve::Evaluate(float time) const {
  if (keys_.empty()) return 0;
  if (!(time > keys_.front().time)) return keys_.front().value;
  if (time >= keys_.back().time) return keys_.back().value;
  const auto next = std::upper_bound(keys_.begin(), keys_.end(), time,
                                     [](float t, const Key& k) { return t < k.time; });
  const Key &a = *(next - 1), &b = *next;
  const float length = b.time - a.time;
  return Hermite(a.value, a.out, b.value, b.in, length, (time - a.time) / length);
}

Color Gradient::Evaluate(float time) const {
  if (keys_.empty()) return Color::White();
  if (!(time > keys_.front().time)) return keys_.front().color;
  for (size_t i = 1; i < keys_.size(); ++i)
    if (time < keys_[i].time)
      return Lerp(keys_[i - 1].color, keys_[i].color,
                  (time - keys_[i - 1].time) / (keys_[i].time - keys_[i - 1].time));
  return keys_.back().color;
}

void Field<Curve>::Read(Curve& v, const Json& j, const ReadContext& context) {
  std::vector<Curve::Key> keys;
  std::vector<bool> smooth;
  for (size_t i = 0, n = ListSize(j, context); i < n; ++i) {
    const Json& k = j[i];
    if (!k.is_array() || k.size() < 2 || k.size() > 4 ||
        !std::all_of(k.begin(), k.end(), [](const Json& x) { return x.is_number(); })) {
      context.Error("a point of a curve is [time, value], with one or two slopes behind");
      return;
    }
    const float out = k.size() > 2 ? k.back().get<float>() : 0;
    keys.push_back({k[0], k[1], k.size() > 2 ? k[2].get<float>() : 0, out});
    smooth.push_back(k.size() == 2);
    if (i > 0 && keys[i].time <= keys[i - 1].time) {
      context.Error("the points of a curve go forward in time");
      return;
    }
  }
  Curve::Smooth(keys, smooth);
  v = Curve(std::move(keys));
}

void Field<Gradient>::Read(Gradient& v, const Json& j, const ReadContext& context) {
  std::vector<Gradient::Key> keys;
  if (j.is_string()) {
    keys.emplace_back();
    Field<Color>::Read(keys[0].color, j, context);
  } else {
    const size_t n = ListSize(j, context);
    for (size_t i = 0; i < n; ++i) {
      const bool timed = j[i].is_array() && j[i].size() == 2;
      keys.push_back({timed
                          ? j[i][0].get<float>()
                          : static_cast<float>(i) / static_cast<float>(std::max<size_t>(n, 2) - 1),
                      {}});
      Field<Color>::Read(keys[i].color, timed ? j[i][1] : j[i], context);
    }
  }
  v = Gradient(std::move(keys));
}

}  // namespace engine
