/*
 * Links a variant to its kind and answers most questions through that link: genus, area, world,
 * bundle and upgrades are looked up in the kind each time and not stored here. The asset paths and
 * the bred flag are instead built on first use and kept. The id and the kind must therefore be in
 * place before a path is first asked for, since Initialise resets the flag but not the paths.
 */
#include "game/run/kinds/AnimalVariantMetaBase.h"

#include "engine/core/Log.h"
#include "game/core/bundles/AssetBundleMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"

namespace game {

void AnimalVariantMetaBase::Initialise(AnimalMeta* kind) {
  baseAnimalMeta_ = kind;
  hasBeenBred_.reset();
}

AnimalMeta* AnimalVariantMetaBase::Kind() const {
  if (!baseAnimalMeta_) Log::Error("BaseAnimalMeta is null");
  return baseAnimalMeta_.get();
}

GenusName AnimalVariantMetaBase::genusName() const {
  const AnimalMeta* kind = Kind();
  return kind ? kind->genusName : GenusName::none;
}
Area AnimalVariantMetaBase::area() const {
  const AnimalMeta* kind = Kind();
  return kind ? kind->area() : Area::None;
}
WorldAnimalMeta* AnimalVariantMetaBase::baseWorldMeta() const {
  const AnimalMeta* kind = Kind();
  return kind ? kind->baseWorldMeta.get() : nullptr;
}
AssetBundleMeta* AnimalVariantMetaBase::assetBundleMeta() const {
  const AnimalMeta* kind = Kind();
  return kind ? kind->assetBundleMeta() : nullptr;
}
UpgradeContainer& AnimalVariantMetaBase::animalUpgrades() const {
  // Called for its error line alone; the dereference below is what fails when there is no kind.
  Kind();
  return baseAnimalMeta_->animalUpgrades;
}

CloudBool& AnimalVariantMetaBase::hasBeenBred() {
  // The id is part of the saved key, "zebra0Bred" for "zebra0", so a renamed variant no longer
  // finds its old value.
  if (!hasBeenBred_) hasBeenBred_.emplace(id + "Bred", false, PersistenceType::Highest);
  return *hasBeenBred_;
}

const std::string& AnimalVariantMetaBase::bundleAnimalPrefabPath() {
  if (animalPath_.empty()) {
    // This test comes before the one for a world, so such an id gets the China folder whatever its
    // kind belongs to.
    if (id.find("china") != std::string::npos)
      animalPath_ = fmt::format("Worlds/{}/Animals/China/{}", ToString(area()), id);
    else if (baseWorldMeta())
      animalPath_ = fmt::format("Worlds/{}/Animals/{}", ToString(area()), id);
    else
      animalPath_ = fmt::format("StandaloneAnimals/{}/{}", ToString(genusName()), id);
    // Added inside the block that fills the empty path, so the ending is appended once and not on
    // each call.
    if (isUsingAssetBundle()) animalPath_ += ".prefab";
  }
  return animalPath_;
}

const std::string& AnimalVariantMetaBase::bundleBabyAnimalPrefabPath() {
  if (babyPath_.empty()) {
    babyPath_ = baseWorldMeta()
                    ? fmt::format("Worlds/{}/BabyAnimals/{}", ToString(area()), id)
                    : fmt::format("StandaloneAnimals/Babies/{}/{}", ToString(genusName()), id);
    if (isUsingAssetBundle()) babyPath_ += ".prefab";
  }
  return babyPath_;
}

const std::string& AnimalVariantMetaBase::bundleAnimalAnimationPath() {
  if (animationPath_.empty()) {
    const std::string& genus = ToString(genusName());
    const std::string& moves = animationOverrideId.empty() ? genus : animationOverrideId;
    // In a world, an override replaces just the last part of the path; for a standalone kind it is
    // the whole path. Without one, a standalone dragon gives
    // "StandaloneAnimals/dragon/Anims/dragon".
    if (baseWorldMeta())
      animationPath_ = fmt::format("Worlds/{}/Animals/Anims/{}", ToString(area()), moves);
    else
      animationPath_ = animationOverrideId.empty()
                           ? fmt::format("StandaloneAnimals/{0}/Anims/{0}", genus)
                           : animationOverrideId;
  }
  return animationPath_;
}

}  // namespace game
