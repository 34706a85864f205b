#pragma once
#include <memory>
#include <vector>

#include "engine/core/Fields.h"
#include "game/run/UpgradeKeys.h"

namespace game {

NAMED_ENUM(UpgradeOperations, add, subtract, multiply, divide, equals)

// Something that changes a stat: a step of an enclosure, a baby, a lasso's skill. It is known by
// its address: the same object that was applied is removed. In data: ["rideLength", 0.5].
struct UpgradeValueModifier {
  UpgradeKeys key{};
  float value = 0;
};
// A step of an enclosure, with its price in coins: ["rideLength", 0.5, 200].
struct AnimalUpgradeModifier : UpgradeValueModifier {
  int cost = 0;
};
using ModifierRef = std::shared_ptr<const UpgradeValueModifier>;

// A stat: where it starts, what its modifiers do to it, and those that are in force. The value is
// kept up to date, never worked out anew.
class UpgradeValue {
 public:
  UpgradeValue() = default;
  UpgradeValue(UpgradeOperations operation, float defaultValue)
      : value_(defaultValue), default_(defaultValue), operation_(operation) {}

  float Value() const { return value_; }
  float DefaultValue() const { return default_; }
  UpgradeOperations Operation() const { return operation_; }

  void Apply(const ModifierRef& modifier);
  void Remove(const ModifierRef& modifier);      // nothing when it is not in force
  void Replace(float value) { value_ = value; }  // the modifiers stay
  const std::vector<ModifierRef>& modifiers() const { return modifiers_; }  // the newest is last

 private:
  void Undo(float amount);

  std::vector<ModifierRef> modifiers_;
  float value_ = 0, default_ = 0;
  UpgradeOperations operation_ = UpgradeOperations::add;
};

}  // namespace game

template <>
struct engine::Field<std::shared_ptr<game::UpgradeValueModifier>> {
  static void Read(std::shared_ptr<game::UpgradeValueModifier>& v, const Json& j,
                   const ReadContext& context);
};
template <>
struct engine::Field<std::shared_ptr<game::AnimalUpgradeModifier>> {
  static void Read(std::shared_ptr<game::AnimalUpgradeModifier>& v, const Json& j,
                   const ReadContext& context);
};
