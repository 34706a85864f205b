#pragma once
#include "engine/core/Math.h"

namespace engine {

// The surface that the player sees.
class Screen {
 public:
  static int width();
  static int height();
  static float dpi();
  static Rect safeArea();  // in pixels, without notch and rounded corners
  static void SetSize(int width, int height);
  static void SetSafeArea(Rect pixels);
};

}  // namespace engine
