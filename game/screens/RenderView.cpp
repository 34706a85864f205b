#include "game/screens/RenderView.h"

#include "engine/draw/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/RawImage.h"

namespace game {

FIELDS(RenderView, m_img, m_renderSize, m_renderCamera, m_viewContainer)

void RenderView::OnEnable() {
  if (m_renderTexture) return;
  m_renderTexture = Texture::MakeTarget(m_renderSize, m_renderSize);
  m_renderCamera->target = m_renderTexture;
  m_img->SetTexture(m_renderTexture);
}

void RenderView::OnDestroy() {
  // A camera without a target would draw over the screen.
  if (m_renderCamera) m_renderCamera->SetEnabled(false), m_renderCamera->target = nullptr;
  if (m_img) m_img->SetTexture(nullptr);
  m_renderTexture = nullptr;
}

void RenderView::SetViewObject(SceneObject* displayGO, bool resetTransform) {
  if (m_currentDisplay && m_currentDisplay->transform()->parent() == m_viewContainer.get()) {
    World::Destroy(m_currentDisplay.get());
    m_currentDisplay = nullptr;
  }
  if (!displayGO) return;
  m_currentDisplay = displayGO;
  Transform& place = *displayGO->transform();
  place.SetParent(m_viewContainer.get(), false);
  if (resetTransform) {
    place.SetLocalPosition(Vec3(0));
    place.SetLocalScale(1);
    place.SetLocalRotation({1, 0, 0, 0});
  }
  displayGO->SetLayer(m_viewContainer->object()->layer(), true);
}

}  // namespace game
