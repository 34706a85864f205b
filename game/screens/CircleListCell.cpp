/*
 * Scales the transform set for the cell, or else its child object; without either it does nothing.
 */
#include "game/screens/CircleListCell.h"

namespace game {

FIELDS(CircleListCell)

void CircleListCell::SetScale(float scale) {
  if (_scaleTrans)
    _scaleTrans->SetLocalScale(scale);
  else if (childObject)
    childObject->transform()->SetLocalScale(scale);
}

}  // namespace game
