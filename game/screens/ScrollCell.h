#pragma once
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// A place of a list that shows one item after another.
class ScrollCell : public Component {
  COMPONENT(ScrollCell, Component)
 public:
  int Idx = 0;                   // the item that it shows
  Ref<SceneObject> childObject;  // what shows it; made by the data source

  RectTransform* thisRectTranform() const { return object()->rect(); }
  float GetWidth() const { return thisRectTranform()->width(); }
  float GetHeight() const { return thisRectTranform()->height(); }
  float GetPosX() const { return thisRectTranform()->localPosition().x; }
  float GetPosY() const { return thisRectTranform()->localPosition().y; }
  void UpdateContentSize(Vec2 size) { thisRectTranform()->SetSize(size); }
  virtual void SetScale(float /*scale*/) {}
  virtual void SetScaleTransform(Transform* /*scaled*/) {}
};

}  // namespace game
