#pragma once
#include "engine/draw/Material.h"
#include "engine/scene/Component.h"

namespace engine {

// How the world's air and light look, for all cameras.
class RenderSettings {
 public:
  static constexpr Color kFogColor{0.74f, 0.86f, 0.93f, 1};

  static inline bool fog = false;
  static inline Color fogColor = kFogColor;
  static inline float fogStart = 40, fogEnd = 160;  // metres: from clear air to nothing but fog
  // Light that comes from everywhere: on what looks up, and on what looks down.
  static inline Color ambientSky{0.62f, 0.66f, 0.74f, 1}, ambientGround{0.42f, 0.40f, 0.42f, 1};
  static inline float shadowDistance = 60;  // metres ahead of the camera in which shadows fall
  // Whether what stands still before a resting camera may be kept as a picture (see Backdrop.h). It
  // takes 7 MB, which a world needs itself.
  static inline bool keepsStill = true;
  // A material of the Sky shader: "_TopColor", "_HorizonColor", "_BottomColor". With fog its
  // horizon takes the fog's colour. None: a plain blue one.
  static inline MaterialRef skybox;
};

// Sets the fog of a scene, and how far its shadows reach.
class SceneLook : public Component {
  COMPONENT(SceneLook, Component)
 public:
  Color fogColor = RenderSettings::kFogColor;
  float fogStart = 40, fogEnd = 160;
  float shadowDistance = 60;

 protected:
  void OnEnable() override;
};

}  // namespace engine
