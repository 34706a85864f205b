#include "game/core/TextureQualityManager.h"

#include "engine/core/Log.h"
#include "engine/draw/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "game/core/AutoTuneManager.h"
#include "game/core/SettingsManager.h"
#include "game/run/kinds/AnimalVariantMetaBase.h"

namespace game {

FIELDS(TextureQualityManager, materialsMeta)

void TextureQualityManager::Initialise() {
  for (const auto& meta : materialsMeta)
    if (meta) meta->Initialise();
}

bool TextureQualityManager::ReplaceMaterial(MaterialRef& material) const {
  if (!material) return false;
  for (const auto& meta : materialsMeta) {
    if (!meta || !meta->referenceMaterial || meta->referenceMaterial->name != material->name)
      continue;
    if (!meta->modifiedMaterial) return false;  // nothing is loaded yet
    material = meta->modifiedMaterial;
    return true;
  }
  return false;
}

void TextureQualityManager::Dress(const SceneObject& animal) const {
  for (Renderer* renderer : animal.GetAllInChildren<Renderer>(true)) {
    auto materials = renderer->sharedMaterials();
    bool changed = false;
    for (MaterialRef& material : materials) changed |= ReplaceMaterial(material);
    if (changed) renderer->SetSharedMaterials(std::move(materials));
  }
}

void TextureQualityManager::CacheAnimalTexture(const AnimalVariantMetaBase& variant) {
  using Quality = MaterialMeta::Quality;
  const Quality quality = SettingsManager::Instance()->battery ? Quality::Low : Quality::High;
  const auto& own = variant.materialOverride;
  const Area area = own && !own->referenceAreas.empty() ? own->referenceAreas[0] : variant.area();
  for (const auto& meta : materialsMeta) {
    if (!meta) return;
    if (meta->modifiedMaterial && meta->ShouldLoad(area)) meta->SetQuality(quality);
  }
}

void TextureQualityManager::SetHighQuality() {
  if (AutoTuneManager::Instance()->TextureQuality() == MaterialMeta::Quality::High)
    SetMaterialQuality(MaterialMeta::Quality::High);
}
void TextureQualityManager::SetLowQuality() { SetMaterialQuality(MaterialMeta::Quality::Low); }

void TextureQualityManager::SetMaterialQuality(MaterialMeta::Quality quality) {
  for (const auto& meta : materialsMeta)
    if (meta && meta->IsTextureLoaded()) meta->SetQuality(quality);
}

void TextureQualityManager::ReleaseCache() {
  Log::Info("<color=#00FFFF>[Texture Quality Manager] Materials Released</color>");
  for (const auto& meta : materialsMeta)
    if (meta) meta->UnloadTexture();
}

}  // namespace game
