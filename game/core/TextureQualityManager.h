#pragma once
#include "engine/core/Names.h"
#include "game/core/Singleton.h"

namespace game {

class AssetBundleMeta;

NAMED_ENUM(TextureQuality, None, High, Low)

// Keeps pictures small on weak devices.
class TextureQualityManager : public Singleton<TextureQualityManager> {
  COMPONENT(TextureQualityManager, Singleton<TextureQualityManager>)
 public:
  void Initialise();
  void OnAssetBundleLoaded(AssetBundleMeta* meta);
  void SetHighQuality();
  void SetLowQuality();
  void ReleaseCache();
};

}  // namespace game
