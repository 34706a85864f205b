#pragma once
#include <cstdint>

#include "engine/core/Math.h"

namespace engine {

// The programs that run on the graphics side. One is put together for each mix of abilities that
// is met, so that nothing pays for what it does not use.
class Shaders {
 public:
  enum Ability : uint32_t {
    kLit = 1,     // takes light; else the plain colour
    kShadow = 2,  // others cast shadows on it
    kTexture = 4,
    kSkin = 8,  // its vertices follow joints
    kFog = 16,
    kSkyFog = 32,      // the fog has the sky's colours
    kRadialFog = 64,   // and grows with the distance from the eye
    kFade = 128,       // fog takes its light away instead of colouring it: for what adds light
    kBlob = 256,       // a soft disc, for shadows that are only painted
    kDepthOnly = 512,  // for the sun's view
    kSoftShadow = 1024,
    kSky = 2048,
    kFlat = 4096,  // laid on the ground along the sun's rays: a shadow, to be multiplied
    // Work that is done at the corners of a face instead of at each pixel:
    kEarlyFog = 8192,
    kFaceFog = 16384,       // not even there: a face is too small for the fog to change across it
    kOneColor = 32768,      // each face has one colour, that of its last corner
    kEarlyPicture = 65536,  // beside kTexture: a face takes one colour from it
    kAllFog = kFog | kSkyFog | kRadialFog | kEarlyFog | kFaceFog,
  };
  struct Program {
    unsigned id = 0;
    int joints = -1;
  };
  static const Program& Use(uint32_t abilities);
  static constexpr int kMostJoints = 64;

  // What all programs share, in the layout that they read.
  struct Frame {
    Mat4 viewProjection{1};  // of what is seen from the eye: kilometres away, sums lose millimetres
    Mat4 toShadow{1};
    Vec4 eye{0}, ahead{0};  // ahead.w: so that dot(ahead, (p, 1)) is the distance ahead
    Vec4 sun{0}, sunColor{0}, ambientSky{0}, ambientGround{0};
    Vec4 fog{0};  // scale and offset; z: metres by which it begins later
    Vec4 fogColor{0};
    Vec4 skyTop{0}, skyHorizon{0}, skyBottom{0};
    // From the eye: ahead (w: how low in the view the sky begins, -1 to 1), half its width, its
    // height.
    Vec4 rays[3];
    // One texel of the shadow map, strength, a step off the face (or the flat ground's height),
    // reach.
    Vec4 shadow{0};
  };
  static void SetFrame(const Frame& frame);
};

}  // namespace engine
