#include "game/core/TextureQualityManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TextureQualityManager)

void TextureQualityManager::ReleaseCache() { NotBuilt("TextureQualityManager::ReleaseCache"); }

}  // namespace game
