#pragma once
#include "game/screens/ScrollCell.h"

namespace game {

// A cell of a carousel: grows towards the middle.
class CircleListCell : public ScrollCell {
  COMPONENT(CircleListCell, ScrollCell)
 public:
  void SetScale(float scale) override;
  void SetScaleTransform(Transform* scaled) override { _scaleTrans = scaled; }

 private:
  Ref<Transform> _scaleTrans;  // what is scaled; none: what shows the item
};

}  // namespace game
