#pragma once
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace game {

// Shows a 3D object in a picture of the screen, through a camera of its own.
class RenderView : public Component {
  COMPONENT(RenderView, Component)
 public:
  // In place of the last one, which is destroyed; null: none. resetTransform: it stands in the
  // middle, upright, in its own size.
  void SetViewObject(SceneObject* displayGO, bool resetTransform);

 protected:
  void OnEnable() override;
  void OnDestroy() override;

 private:
  Needed<RawImage> m_img;
  int m_renderSize = 512;  // pixels, both ways
  Needed<Camera> m_renderCamera;
  Needed<Transform> m_viewContainer;  // on a layer that only that camera sees
  Ref<SceneObject> m_currentDisplay;
  TextureRef m_renderTexture;
};

}  // namespace game
