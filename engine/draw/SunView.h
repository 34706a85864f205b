#pragma once
#include "engine/core/Math.h"

namespace engine {

class Camera;

// What the sun must look at so that a camera sees its shadows: no more than the part of the
// camera's view in which shadows fall, or their edges would be coarse.
class SunView {
 public:
  // Up to `most` metres ahead and between two heights. False when the camera sees nothing of that.
  bool Fit(const Camera& camera, Vec3 direction, float most, float low, float high, int pixels);
  bool Reaches(const Bounds& world) const;  // whether its shadow may fall there

  Mat4 lens{1};     // from the world to the sun's picture, -1 to 1
  Mat4 toMap{1};    // the same, 0 to 1; its y grows away from the camera
  float texel = 0;  // metres

 private:
  glm::mat3 turn_{1};
  Vec3 low_{0}, high_{0};
};

}  // namespace engine
