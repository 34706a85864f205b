#include "game/store/ShopPrompt.h"

#include "engine/scene/World.h"

namespace game {

FIELDS(ShopPrompt)
HANDLERS(ShopPrompt, OnHidePromptClick)

void ShopPrompt::OnHidePromptClick() { World::Destroy(object()); }

}  // namespace game
