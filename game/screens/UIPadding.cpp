#include "game/screens/UIPadding.h"

#include "engine/scene/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "game/core/SettingsManager.h"

namespace game {

FIELDS(UIPadding)

static constexpr float kInset = 125;

void UIPadding::OnCreate() {
  if (!SettingsManager::RequiresPadding()) return;
  RectTransform* rect = object()->rect();
  rect->SetOffsets({rect->offsetMin().x, kInset}, {rect->offsetMax().x, -kInset});
}

}  // namespace game
