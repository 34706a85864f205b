#include "game/screens/ScrollViewContentPosReset.h"

#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(ScrollViewContentPosReset)

void ScrollViewContentPosReset::OnEnable() {
  RectTransform* rect = object()->rect();
  rect->SetAnchoredPosition({rect->anchoredPosition().x, 0});
}

}  // namespace game
