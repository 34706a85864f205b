#pragma once
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/LazySprite.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/run/Area.h"

namespace game {

class AssetBundleMeta;
class WorldAnimalMeta;

// All that is known of one world, "Worlds/<area>.json".
class WorldMeta : public Component {
  COMPONENT(WorldMeta, Component)
 public:
  Area area = Area::None;
  Ref<AssetBundleMeta> assetBundleMeta;             // none: the world came with the game
  std::string enclosurePrefab;                      // template of its park in the zoo
  std::vector<ShipLevelUpgrade> shipLevelUpgrades;  // by the area's level
  std::vector<LazySprite> missionDifficultyIcons;   // by difficulty
  std::vector<int> missionValue;
  float progressCostMultiplier = 1;  // of all costs in this world
  int costRoundingValue = 1;         // they are whole multiples of it
  std::string worldColorString;      // see ColorPalette::GetWorldColor
  LazySprite worldIconSprite, featureArt;

  WorldAnimalMeta* worldAnimalMeta() const;
  int worldIdx() const { return static_cast<int>(area); }
  bool isUsingAssetBundle() const { return static_cast<bool>(assetBundleMeta); }
  bool HasArrived() const;  // its download is there, if it needs one
  std::string areaNameLocalized() const;
  const std::string& bundlePath();
  const std::string& bundlePrefabPath();  // template of the world that the course loads

 private:
  Ref<WorldAnimalMeta> worldAnimalMetaLink;
  std::string bundlePath_, bundlePrefabPath_;
};

}  // namespace game
