#pragma once
#include <initializer_list>
#include <vector>

#include "engine/core/Fields.h"

namespace engine {

// A value over time, drawn through a few points. Before the first and after the last it stays.
class Curve {
 public:
  struct Key {
    float time = 0, value = 0;
    float in = 0, out = 0;  // slopes before and after the point
  };
  Curve() = default;
  Curve(std::initializer_list<Vec2> points);  // smooth, without swinging beyond a highest or lowest
  explicit Curve(std::vector<Key> keys) : keys_(std::move(keys)) {}

  float Evaluate(float time) const;                                         // 0 without keys
  float duration() const { return keys_.empty() ? 0 : keys_.back().time; }  // the last key's time
  bool empty() const { return keys_.empty(); }
  const std::vector<Key>& keys() const { return keys_; }
  // Slopes for the keys from `smooth` marks; keys without the mark keep theirs.
  static void Smooth(std::vector<Key>& keys, const std::vector<bool>& smooth);

 private:
  std::vector<Key> keys_;  // by time
};

// Colours over 0 to 1.
class Gradient {
 public:
  struct Key {
    float time = 0;
    Color color;
  };
  Gradient() = default;
  explicit Gradient(std::vector<Key> keys) : keys_(std::move(keys)) {}
  Color Evaluate(float time) const;  // white without keys
  bool empty() const { return keys_.empty(); }
  const std::vector<Key>& keys() const { return keys_; }

 private:
  std::vector<Key> keys_;
};

// [[time, value], ...]; a third number is the slope there, a third and a fourth those before and
// after.
ENGINE_PLAIN_FIELD(Curve);
// ["#ff0000", "#00ff00"] spread evenly, or [[time, "#ff0000"], ...]; one text is one colour.
ENGINE_PLAIN_FIELD(Gradient);

}  // namespace engine
