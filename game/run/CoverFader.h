#pragma once
#include <vector>

#include "engine/draw/Material.h"
#include "game/Game.h"

namespace engine {
class ModelRenderer;
class Renderer;
}  // namespace engine

namespace game {

// Trees and islands that the rider has passed are seen through while they hide him, or the ring of
// his lasso; so are birds and giants that come between him and the camera, and all that lies over
// him when he has crashed.
class CoverFader : public Component {
  COMPONENT(CoverFader, Component)
 public:
  static constexpr int kOrder = 30;  // after the cameras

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
    bool hides = false, isClear = false;
    float other = 0;  // seconds that these two have differed
  };
  void FindCovers(Vec3 eye);
  void FindWhatLiesOverRider(Vec3 eye);
  void Add(Component* thing);
  static void Show(const Cover& cover, float alpha);
  static void Restore(const Cover& cover);

  float clearest = 0, fadeTime = 0;  // alpha; seconds
  // Seconds until it is seen through, and is solid again: branches and legs would flicker.
  float hidesFor = 0, showsFor = 0;
  std::vector<Cover> covers_;
};

}  // namespace game
