#pragma once
#include <optional>
#include <string>

#include "engine/core/Object.h"
#include "game/core/MaterialMeta.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"
#include "game/run/UpgradeContainer.h"
#include "game/run/kinds/AnimalVariantRarity.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AnimalMeta;
class AssetBundleMeta;
class WorldAnimalMeta;

// A skin of an animal kind: what the player spots, captures, names and breeds. Others keep a
// Ref<AnimalVariantMetaBase> to it; it lives as long as its kind's template.
class AnimalVariantMetaBase : public Object {
 public:
  std::string id;                                  // "zebra0"; unique among all kinds
  std::string animationOverrideId;                 // other movements than the kind's
  std::shared_ptr<MaterialMeta> materialOverride;  // its first area chooses the textures
  bool usedInAOTD = false;
  AnimalVariantRarity animalVariantRarity = AnimalVariantRarity::COMMON;

  virtual void Initialise(AnimalMeta* kind);
  virtual bool IsCantBeBreed() const { return false; }

  const Ref<AnimalMeta>& baseAnimalMeta() const { return baseAnimalMeta_; }
  GenusName genusName() const;
  Area area() const;
  WorldAnimalMeta* baseWorldMeta() const;    // null for kinds that belong to no world
  AssetBundleMeta* assetBundleMeta() const;  // null when the world came with the game
  bool isUsingAssetBundle() const { return assetBundleMeta(); }
  UpgradeContainer& animalUpgrades() const;  // throws for a variant without a kind

  CloudBool& hasBeenBred();
  std::string LocalizationTermName() const { return id + "Name"; }

  // Templates of the run's animal and of its baby, and the start of its animators' names.
  const std::string& bundleAnimalPrefabPath();
  const std::string& bundleBabyAnimalPrefabPath();
  const std::string& bundleAnimalAnimationPath();

 private:
  Ref<AnimalMeta> baseAnimalMeta_;
  std::optional<CloudBool> hasBeenBred_;
  std::string animalPath_, babyPath_, animationPath_;  // made on first use
  AnimalMeta* Kind() const;                            // null, and an error, when there is none
};

}  // namespace game
