#pragma once
#include <memory>

#include "engine/core/Layers.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Component.h"

namespace engine {

NAMED_ENUM(ClearKind, Sky, Color, Depth, Nothing)

// Looks along its own z. Cameras draw in the order of their depth.
class Camera : public Component {
  COMPONENT(Camera, Component)
 public:
  float fieldOfView = 60;  // degrees, upright
  bool orthographic = false;
  float orthographicSize = 5;  // half the height
  float nearPlane = 0.3f, farPlane = 1000;
  float depth = 0;
  LayerMask cullingMask = Layers::kAll;
  ClearKind clear = ClearKind::Sky;
  Color background{0.2f, 0.3f, 0.4f, 1};
  TextureRef target;          // none: the screen
  Rect viewport{0, 0, 1, 1};  // part of the screen
  // In place of the fog's colour, what is far away takes that of the sky behind it.
  struct SkyFade {
    bool on = false;
    bool radial = false;      // by the distance from the eye, not by that ahead
    float startDistance = 0;  // metres by which the fog begins later
  };
  SkyFade skyFade;
  int64_t coveredIn = -1;  // the frame in which a canvas before it hides all that lies behind
  int64_t hiddenIn = -1;   // the last frame in which its picture was hidden like that

  float aspect() const;
  Vec2 pixelSize() const;
  Mat4 View() const;
  Mat4 Projection() const;
  void SetProjection(const Mat4& m);  // in place of the lens; undone by ResetProjection
  void ResetProjection();
  // Screen: pixels from the lower left. Viewport: 0 to 1. z: distance ahead of the camera.
  Vec3 WorldToScreen(Vec3 world) const;
  Vec3 WorldToViewport(Vec3 world) const;
  Vec3 ScreenToWorld(Vec3 screen) const;
  Vec3 ViewportToWorld(Vec3 viewport) const;
  Ray ScreenRay(Vec2 screen) const;
  void Render();  // draws now, into its target
  // The first enabled one tagged "MainCamera"; without a tag the only one that shows the screen.
  static Camera* Main();

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Vec2 TargetSize() const;
  std::unique_ptr<Mat4> projection_;
};

}  // namespace engine
