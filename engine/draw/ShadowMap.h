#pragma once

namespace engine {

// How far each thing lies from the sun: what it does not reach is in the shadow.
struct ShadowMap {
  unsigned texture = 0, framebuffer = 0;
  static int Size();  // pixels, either way
  void Prepare();
};

}  // namespace engine
