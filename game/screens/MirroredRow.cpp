#include "game/screens/MirroredRow.h"

#include "engine/core/Localisation.h"
#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"

namespace game {

FIELDS(MirroredRow)

void MirroredRow::OnEnable() {
  if (mirrored_ == Localisation::rightToLeft()) return;
  mirrored_ = !mirrored_;
  for (Transform* part : transform()->children()) {
    RectTransform* rect = part->AsRect();
    const Vec2 min = rect->anchorMin(), max = rect->anchorMax();
    const Vec2 pivot = rect->pivot(), at = rect->anchoredPosition();
    rect->SetAnchors({1 - max.x, min.y}, {1 - min.x, max.y});
    rect->SetPivot({1 - pivot.x, pivot.y});
    rect->SetAnchoredPosition({-at.x, at.y});
    if (const auto text = part->object()->Get<Text>()) {
      const int align = static_cast<int>(text->align), side = align % 3;
      text->align = static_cast<TextAlign>(align + 2 - 2 * side);
    }
  }
}

}  // namespace game
