#include "game/core/MaterialMeta.h"

#include <algorithm>

#include "engine/core/Log.h"

namespace game {

void MaterialMeta::Initialise() {
  Log::Info("<color=#00FFFF>[Texture Quality Manager] Material Initialised {0}</color>",
            textureName);
  modifiedMaterial = referenceMaterial ? referenceMaterial->Copy() : nullptr;
  loadedQuality = Quality::None;
  loadedTexture = nullptr;
}

void MaterialMeta::SetQuality(Quality quality) {
  if (!modifiedMaterial) return Log::Warning("Unable to set texture quality, no modified material");
  if (quality == loadedQuality) return;
  Log::Info("<color=#00FFFF>[Texture Quality Manager] Material {0} loaded ({1})</color>",
            textureName, ToString(quality));
  UnloadTexture();
  LoadTexture(quality);
  if (loadedTexture) modifiedMaterial->SetTexture(loadedTexture);
}

void MaterialMeta::UnloadTexture() {
  loadedTexture = nullptr;
  loadedQuality = Quality::None;
  if (modifiedMaterial) modifiedMaterial->SetTexture(nullptr);
}

void MaterialMeta::LoadTexture(Quality quality) {
  loadedTexture = LoadTextureResource(quality);
  if (loadedTexture)
    loadedQuality = quality;
  else
    Log::Error("Failed to load texture {0}", textureName);
}

TextureRef MaterialMeta::LoadTextureResource(Quality quality) const {
  if (textureName.empty() || quality == Quality::None) return nullptr;
  const bool low = quality == Quality::Low && !ignoreLowQuality;
  const std::string path = "Textures/" + textureName + (low ? "Low" : "");
  TextureRef texture = Texture::Load(path);
  if (!texture) Log::Error("Failed to load texture resource: {0}", path);
  return texture;
}

bool MaterialMeta::ShouldLoad(Area area) const {
  return referenceAreas.empty() ||
         std::find(referenceAreas.begin(), referenceAreas.end(), area) != referenceAreas.end();
}

}  // namespace game
