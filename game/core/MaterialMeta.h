#pragma once
#include <string>
#include <vector>

#include "engine/draw/Material.h"
#include "game/run/Area.h"

namespace game {

NAMED_ENUM(TextureQuality, None, High, Low)

// A material that many animals share. Its picture, "Textures/<textureName>", is loaded while they
// are about; weak devices take the one whose name ends in "Low".
struct MaterialMeta {
  using Quality = TextureQuality;

  std::string textureName;
  bool ignoreLowQuality = false;     // one picture for both
  MaterialRef referenceMaterial;     // what models carry
  std::vector<Area> referenceAreas;  // whose animals use it; none: all

  Quality loadedQuality = Quality::None;
  TextureRef loadedTexture;
  MaterialRef modifiedMaterial;  // what is drawn in its place

  void Initialise();
  void SetQuality(Quality quality);
  void UnloadTexture();
  bool ShouldLoad(Area area) const;
  bool IsTextureLoaded() const { return loadedTexture != nullptr; }

 private:
  void LoadTexture(Quality quality);
  TextureRef LoadTextureResource(Quality quality) const;
};
RECORD(MaterialMeta, textureName, ignoreLowQuality, referenceMaterial, referenceAreas)

}  // namespace game
