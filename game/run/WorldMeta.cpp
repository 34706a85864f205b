#include "game/run/WorldMeta.h"

#include "engine/core/Letters.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/core/bundles/AssetBundleMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"

namespace game {

FIELDS(WorldMeta, worldAnimalMetaLink, area, assetBundleMeta, enclosurePrefab, shipLevelUpgrades,
       missionDifficultyIcons, missionValue, progressCostMultiplier, costRoundingValue,
       worldColorString, worldIconSprite, featureArt)

WorldAnimalMeta* WorldMeta::worldAnimalMeta() const {
  if (!worldAnimalMetaLink) Log::Error("Object is missing world animal meta component");
  return worldAnimalMetaLink.get();
}

std::string WorldMeta::areaNameLocalized() const {
  return Localisation::Term("area" + ToString(area));
}

bool WorldMeta::HasArrived() const {
  return !assetBundleMeta || assetBundleMeta->status == AssetBundleStatus::Loaded;
}

const std::string& WorldMeta::bundlePath() {
  if (bundlePath_.empty()) bundlePath_ = "worlds/" + Lowercase(ToString(area));
  return bundlePath_;
}

const std::string& WorldMeta::bundlePrefabPath() {
  if (bundlePrefabPath_.empty())
    bundlePrefabPath_ = fmt::format("Worlds/{0}/{0}World{1}", ToString(area),
                                    isUsingAssetBundle() ? ".prefab" : "");
  return bundlePrefabPath_;
}

}  // namespace game
