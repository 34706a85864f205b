#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/LazySprite.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"
#include "game/run/UpgradeContainer.h"
#include "game/run/kinds/GenusName.h"

namespace engine {
class Text;
}

namespace game {

class AnimalVariantMeta;
class AssetBundleMeta;
class BossAnimalVariantMeta;
class WorldAnimalMeta;

// All that is known of one kind of animal. It stands on a template that a row of
// assets/animals/*.kinds.json becomes; AnimalManager finds it by its genus.
class AnimalMeta : public Component {
  COMPONENT(AnimalMeta, Component)
 public:
  GenusName genusName = GenusName::none;
  bool isForcedUnlocked = false;       // has its slot in the zoo from the start
  Ref<WorldAnimalMeta> baseWorldMeta;  // none for a kind that belongs to no world
  std::vector<std::shared_ptr<AnimalVariantMeta>> animalVariantsMeta;  // entries may be empty
  std::vector<std::shared_ptr<BossAnimalVariantMeta>> bossVariantMeta;

  UpgradeContainer animalUpgrades;  // the kind's stats
  // One a level, in order. With the node progression the kind's other list takes their place.
  std::vector<std::shared_ptr<AnimalUpgradeModifier>> upgradeModifiers, npsUpgradeModifiers;

  int zooSlot = 0;                 // order of the enclosures
  int enclosureCost = 0;           // coins
  std::string enclosurePrefab;     // template of the enclosure
  int incomePerSkin = 0;           // coins that a captured variant adds to a visit
  int spawnDistanceForString = 0;  // metres named in texts; 0 names the area only
  LazySprite stickerSprite;
  Vec3 babyUIOffset{0};
  float babyUIScale = 1, breedingUIScale = 1;

  void Initialise(WorldAnimalMeta* world);  // for AnimalManager

  Area area() const;
  AssetBundleMeta* assetBundleMeta() const;  // null when the world came with the game
  bool isUsingAssetBundle() const { return assetBundleMeta(); }
  bool isRegularAnimal() const;  // runs in the herd of a world that the player chooses
  int EnclosureCost();

  bool ContainsVariant(const std::string& id) const { return GetVariant(id); }
  AnimalVariantMeta* GetVariant(const std::string& id) const;  // regular ones only
  std::vector<AnimalVariantMeta*> GetVariants() const;         // without the empty entries
  int GetVariantCount() const;
  int GetVariantCountWithoutDoNotCountUnlessCapturedAnimal(bool ignoreIapAnimal) const;
  bool IsBossAnimal(const AnimalVariantMeta* variant) const;
  BossAnimalVariantMeta* GetBossAnimalVariant() const;  // the one of the boss mission at hand
  const AnimalUpgradeModifier* GetAnimalUpgradeModifier(UpgradeKeys key) const;
  void ApplyPassiveBabyUpgrades();

  // Saved.
  CloudBool& hasZooSlot();
  CloudInt& hatExperience();
  CloudInt& hatRewardCount();
  CloudBool& enclosureBuilt();
  // Also gives the slot when it is due; the caller saves.
  bool HasZooSlotVerified(bool ignoreAirship);

  std::string LocalizationTermSingular() const { return ToString(genusName) + "Singular"; }
  std::string LocalizationTermPlural() const { return ToString(genusName) + "Plural"; }
  std::string LocalizationTermName() const { return ToString(genusName) + "Name"; }
  std::string SpawnLocationString() const;
  // What the enclosure's next level does; empty at the last one.
  std::string GetLocalisedUpgradeString(int upgradeLevel) const;
  // The words for the animal and the area stand in the sentence as they are given.
  // `originalAnimalName` is the kind that a VIP animal stands for.
  std::string GetTextDescribe(UpgradeKeys key, float value, const std::string& singular,
                              const std::string& plural, const std::string& name,
                              const std::string& area,
                              const std::string& originalAnimalName = "") const;

 private:
  std::optional<CloudBool> hasZooSlot_, enclosureBuilt_;
  std::optional<CloudInt> hatExperience_, hatRewardCount_;
  bool hasNpsUpgrades_ = false;  // the two lists have changed places
};

}  // namespace game
