#pragma once
#include <vector>

#include "engine/draw/Material.h"
#include "game/Game.h"

namespace engine {
class MeshRenderer;
class ModelRenderer;
class Renderer;
}  // namespace engine

namespace game {

// Trees that the rider has passed are seen through while they hide him, or the ring of his lasso;
// so are birds and giants that come between him and the camera, and all that lies over him when he
// has crashed.
class CoverFader : public Component {
  COMPONENT(CoverFader, Component)
 public:
  static constexpr int kOrder = 30;  // after the cameras

  static bool Hides(const MeshRenderer& part, Vec3 eye, Vec3 at);
  static bool Hides(ModelRenderer& body, Vec3 eye, Vec3 at);

 protected:
  void OnLateUpdate() override;

 private:
  struct Part {
    Ref<Renderer> renderer;
    std::vector<MaterialRef> solid, clear;
  };
  struct Cover {
    Ref<Component> thing;
    std::vector<Part> parts;
    float faded = 0;  // 0 to 1
    bool hides = false;
    float since = 0;  // seconds since it hid anything
  };
  void FindCovers();
  void FindWhatLiesOverRider();
  void Add(Component* thing);
  static void Show(const Cover& cover, float alpha);
  static void Restore(const Cover& cover);

  float clearest = 0, fadeTime = 0;  // alpha; seconds
  float stays = 0;                   // seconds; branches and legs that pass would flicker
  std::vector<Cover> covers_;
};

}  // namespace game
