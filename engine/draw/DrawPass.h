#pragma once
#include <vector>

namespace engine {

class Camera;
class Renderer;
class SceneObject;

// Draws what the cameras see.
class DrawPass {
 public:
  static void Add(Renderer* r);
  static void Remove(Renderer* r);
  static void Add(Camera* c);
  static void Remove(Camera* c);
  static const std::vector<Camera*>& cameras();  // by their depth

  static void DrawAll();  // every camera, then the hooks beside it
  static void Draw(Camera& camera);

  // One tree alone, templates too, in an even light: for pictures of things.
  static void DrawStill(SceneObject& tree, Camera& camera);

  struct Count {
    int items = 0, draws = 0, triangles = 0;
  };
  static const Count& lastCount();  // of the last frame, all cameras together
};

}  // namespace engine
