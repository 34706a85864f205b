#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/airships/ZooAirshipType.h"
#include "game/run/Area.h"

namespace game {

class AnimalMeta;
class AnimalVariantMetaBase;
class AssetBundleMeta;
class WorldMeta;

// The animal kinds of one world, and the airship whose zoo keeps them.
class WorldAnimalMeta : public Component {
  COMPONENT(WorldAnimalMeta, Component)
 public:
  ZooAirshipType airshipType = ZooAirshipType::REGULAR;
  std::vector<Ref<AnimalMeta>> animalsMeta;  // entries may be empty
  Ref<AssetBundleMeta> assetBundleMeta;  // none: they came with the game, whatever their course did

  WorldMeta* worldMeta() const;
  Area area() const;
  bool isUsingAssetBundle() const { return static_cast<bool>(assetBundleMeta); }
  int animalCount() const { return static_cast<int>(animalsMeta.size()); }
  bool ContainsAnimal(const AnimalMeta* kind) const;
  bool ContainsAnimal(const AnimalVariantMetaBase* variant) const;  // regular variants only

 private:
  Ref<WorldMeta> worldMetaLink;
};

}  // namespace game
