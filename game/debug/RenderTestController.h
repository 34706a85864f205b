#pragma once
#include <vector>

#include "engine/draw/Light.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

// Switches what a scene is made of on and off, to see what it costs: ./play --scene RenderTest.
class RenderTestController : public Singleton<RenderTestController> {
  COMPONENT(RenderTestController, Singleton<RenderTestController>)
 public:
  using Objects = std::vector<Ref<SceneObject>>;

  void ToggleBuffalos() { Toggle(buffalos); }
  void ToggleElephants() { Toggle(elephants); }
  void ToggleGiraffes() { Toggle(giraffes); }
  void ToggleBlendShadows() { Toggle(shadows); }
  void ToggleWalls() { Toggle(walls); }
  void TogglePebbles() { Toggle(pebbles); }
  void ToggleGrass() { Toggle(grass); }
  void ToggleSoftLight() { Toggle(softLight); }
  void ToggleObstacles() { Toggle(obstacles); }
  void ToggleFloor() { Toggle({floor}); }
  void ToggleSky() { Toggle({sky}); }
  void ToggleCameras();  // one that sees all, or one for each part
  void ToggleShadows();
  void BatchEnvironment() { CombineMeshes(wallRoot.get()); }

  // Makes one mesh of all below this object, in the place of another object's own.
  void CombineMeshes(SceneObject* obj);

 protected:
  void OnCreate() override;

 private:
  static void Toggle(const Objects& objects);

  Objects buffalos, elephants, giraffes, shadows, walls, pebbles, grass, softLight, obstacles;
  Ref<SceneObject> floor, sky, multiCameras, singleCamera, wallRoot;
  Ref<Light> directionalLight;
};

}  // namespace game
