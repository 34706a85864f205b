#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// A picture of a model or an object template, cut out, that fills its frame: what icons are made
// of. Knows how far each pixel is from its edge, so that it can be outlined.
class StillPicture {
 public:
  // `view` in degrees: how far the eye looks down, and how far the thing is turned. Empty without
  // graphics, or when there is no such thing.
  static StillPicture Take(const std::string& path, Vec2 view, int width, int height);
  bool empty() const { return pixels_.empty(); }
  // Both in pixels from the upper left. Colours are premultiplied; distances are below zero inside.
  Vec4 ColorAt(Vec2 at) const;
  float DistanceAt(Vec2 at) const;

 private:
  template <class T>
  T At(const std::vector<T>& list, Vec2 at, T outside) const;
  void Measure() const;  // at the first question for a distance: many pictures have no outline
  int width_ = 0, height_ = 0;
  std::vector<Vec4> pixels_;
  mutable std::vector<float> distance_;
};

}  // namespace engine
