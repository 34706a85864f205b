#include "game/core/TextureQualityManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TextureQualityManager)

void TextureQualityManager::SetHighQuality() { NotBuilt("TextureQualityManager::SetHighQuality"); }
void TextureQualityManager::SetLowQuality() { NotBuilt("TextureQualityManager::SetLowQuality"); }
void TextureQualityManager::ReleaseCache() { NotBuilt("TextureQualityManager::ReleaseCache"); }

void TextureQualityManager::OnAssetBundleLoaded(AssetBundleMeta*) {
  NotBuilt("TextureQualityManager::OnAssetBundleLoaded");
}

void TextureQualityManager::Initialise() { NotBuilt("TextureQualityManager::Initialise"); }

}  // namespace game
