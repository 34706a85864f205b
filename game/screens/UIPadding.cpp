#include "game/screens/UIPadding.h"

#include "engine/scene/SceneObject.h"
#include "game/core/SettingsManager.h"

namespace game {

FIELDS(UIPadding)

float UIPadding::Height() { return SettingsManager::RequiresPadding() ? 125 : 0; }

void UIPadding::Arrange(int axis) {
  if (axis != 1) return;
  RectTransform* rect = object()->rect();
  rect->SetOffsets({rect->offsetMin().x, Height()}, {rect->offsetMax().x, -Height()});
}
uint64_t UIPadding::State() const { return (StateHash() << Height()).value(); }

}  // namespace game
