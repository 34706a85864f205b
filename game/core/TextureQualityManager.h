#pragma once
#include <memory>
#include <vector>

#include "game/core/MaterialMeta.h"
#include "game/core/Singleton.h"

namespace game {

class AnimalVariantMetaBase;
class AssetBundleMeta;

// Dresses the animals in pictures that fit the device: loads those that the present animals need,
// large or small.
class TextureQualityManager : public Singleton<TextureQualityManager> {
  COMPONENT(TextureQualityManager, Singleton<TextureQualityManager>)
 public:
  void Initialise();
  // Gives what is drawn in place of a model's own material. False: it keeps its own.
  bool ReplaceMaterial(MaterialRef& material) const;
  void Dress(const SceneObject& animal) const;                    // all that is seen of it
  void CacheAnimalTexture(const AnimalVariantMetaBase& variant);  // before it is dressed
  void SetHighQuality();  // on a device that was found fit for it
  void SetLowQuality();
  void SetMaterialQuality(MaterialMeta::Quality quality);  // of what is loaded
  void ReleaseCache();
  void OnAssetBundleLoaded(AssetBundleMeta*) {}  // worlds bring their pictures in their templates

  std::vector<std::shared_ptr<MaterialMeta>> materialsMeta;

 protected:
  void OnCreate() override { ReleaseCache(); }
};

}  // namespace game
