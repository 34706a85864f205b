#include "game/run/kinds/WorldAnimalMeta.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/core/bundles/AssetBundleMeta.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"

namespace game {

FIELDS(WorldAnimalMeta, worldMetaLink, airshipType, animalsMeta, assetBundleMeta)

WorldMeta* WorldAnimalMeta::worldMeta() const {
  if (!worldMetaLink) Log::Error("Object is missing world meta component");
  return worldMetaLink.get();
}
Area WorldAnimalMeta::area() const {
  const WorldMeta* world = worldMeta();
  return world ? world->area : Area::None;
}

bool WorldAnimalMeta::ContainsAnimal(const AnimalMeta* kind) const {
  return kind && std::any_of(animalsMeta.begin(), animalsMeta.end(),
                             [&](const auto& k) { return k.get() == kind; });
}

bool WorldAnimalMeta::ContainsAnimal(const AnimalVariantMetaBase* variant) const {
  const AnimalMeta* kind = variant ? variant->baseAnimalMeta().get() : nullptr;
  if (!ContainsAnimal(kind)) return false;
  const auto& variants = kind->animalVariantsMeta;
  return std::any_of(variants.begin(), variants.end(),
                     [&](const auto& v) { return v.get() == variant; });
}

}  // namespace game
