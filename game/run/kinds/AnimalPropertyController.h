#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/Game.h"
#include "game/run/Area.h"
#include "game/run/UpgradeValue.h"

namespace game {

class Animal;
class AnimalDescribeUI;
class AnimalMeta;
class AnimalPropertyDescribeUI;

struct AnimalPropertyStat {  // "rideLength_2.5"
  UpgradeKeys key{};
  float value = 0;  // 0: whatever the animal that it stands for has
};
RECORD(AnimalPropertyStat, key, value)

// A line of "Kalto/Config/AnimalPropertyData".
struct AnimalPropertyRow {
  std::string animal;
  std::vector<std::string> sentences;  // one a stat
  std::vector<AnimalPropertyStat> stats;
  std::string standsFor;  // a kind
  Area world = Area::None;
};
RECORD(AnimalPropertyRow, animal, sentences, stats, standsFor, world)

struct PropertyData {
  std::string describeKey;  // its sentence in the texts
  UpgradeKeys animalType{};
  float value = 0;
};

// What one VIP animal can do.
class AnimalPropertyData {
 public:
  explicit AnimalPropertyData(const AnimalPropertyRow& row);
  const std::string& animalName() const { return animalName_; }
  const std::string& originalName() const { return originalName_; }  // the kind that it stands for
  Area originalArea() const { return originalArea_; }
  const std::vector<PropertyData>& GetPropertyDatas() const { return propertyDatas_; }
  float GetPropertyValue(UpgradeKeys key) const;              // -1 when it has none
  std::optional<float> GetValueInUse(UpgradeKeys key) const;  // with those of the other kind
  bool IsContainKey(UpgradeKeys key) const;

 private:
  std::string animalName_, originalName_;
  Area originalArea_ = Area::None;
  std::vector<PropertyData> propertyDatas_;
};

// Gives VIP animals their special properties. All of them share the stats of one kind, so a caller
// that reads a stat of a ridden animal lets this put the value of that animal into a copy:
//   UpgradeValue stat = variant->animalUpgrades().GetUpgrade(UpgradeKeys::rideLength);
//   properties.SetPropertyValue(variant->id, UpgradeKeys::rideLength, stat);
class AnimalPropertyController {
 public:
  void Init();
  const AnimalPropertyData* GetAnimalPropertyData(const std::string& id) const;  // null if none
  void SetPropertyValue(const std::string& id, UpgradeKeys key, UpgradeValue& stat) const;
  // The VIP animal that stands for the kind's world saves energy there, once the player has it: for
  // each kind at least as much as its row says.
  void SetExpendEnergy(const AnimalMeta* kind, UpgradeKeys key, UpgradeValue& stat) const;
  bool GetCoinsFromGoingMaxSpeed(const std::string& id, UpgradeKeys key, bool initBool) const;

  // ---- in the zoo
  Animal* GetSelectAnimal() const;  // the grown one selected on the airship; null if none
  const AnimalPropertyData* GetSelectVipAnimalData() const;  // null if none
  void UpdatePropertyDescribeButton(const Animal* shown);    // only VIP animals have it
  // The panels are made when first asked for, and again once they were closed.
  AnimalDescribeUI* animailDescribeUI();                 // of the selected animal
  AnimalPropertyDescribeUI* animalPropertyDescribeUI();  // of a VIP level
  SceneObject* propertyDescribeButton();  // on the card of an animal; null while there is no card

 private:
  Ref<AnimalDescribeUI> animailDescribeUI_;
  Ref<AnimalPropertyDescribeUI> animalPropertyDescribeUI_;
  Ref<SceneObject> propertyDescribeButton_;
  std::vector<AnimalPropertyData> animalPropertyDatas_;
};

}  // namespace game
