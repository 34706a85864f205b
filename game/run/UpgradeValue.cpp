#include "game/run/UpgradeValue.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/core/Log.h"

namespace game {

void UpgradeValue::Apply(const ModifierRef& modifier) {
  if (!modifier) return;
  const float amount = modifier->value;
  switch (operation_) {
    case UpgradeOperations::add:
      value_ += amount;
      break;
    case UpgradeOperations::subtract:
      value_ -= amount;
      break;
    case UpgradeOperations::multiply:
      value_ *= amount;
      break;
    case UpgradeOperations::divide:
      value_ /= amount;
      break;
    case UpgradeOperations::equals:
      if (!modifiers_.empty())
        Log::Warning("{} has been overwritten with a new value", ToString(modifier->key));
      modifiers_.clear();
      value_ = amount;
      break;
  }
  modifiers_.push_back(modifier);
}

void UpgradeValue::Undo(float amount) {
  switch (operation_) {
    case UpgradeOperations::add:
      value_ -= amount;
      break;
    case UpgradeOperations::subtract:
      value_ += amount;
      break;
    case UpgradeOperations::multiply:
      value_ /= amount;
      break;
    case UpgradeOperations::divide:
      value_ *= amount;
      break;
    case UpgradeOperations::equals:
      value_ = default_;
      break;
  }
}

void UpgradeValue::Remove(const ModifierRef& modifier) {
  const auto found = std::find(modifiers_.begin(), modifiers_.end(), modifier);
  if (!modifier || found == modifiers_.end()) return;
  // Taken off in the order in which they came, so that rounding leaves no trace.
  const std::vector<ModifierRef> later(found + 1, modifiers_.end());
  for (auto m = modifiers_.rbegin(); *m != modifier; ++m) Undo((*m)->value);
  Undo(modifier->value);
  modifiers_.erase(found, modifiers_.end());
  for (const ModifierRef& m : later) Apply(m);
}

}  // namespace game

namespace engine {

template <class M>
static bool ReadModifier(M& m, const Json& j, size_t most, const ReadContext& context) {
  if (!j.is_array() || j.size() < 2 || j.size() > most || !j[1].is_number()) {
    context.Error("expected a stat and its amount, like [\"rideLength\", 0.5], found " + j.dump());
    return false;
  }
  Field<game::UpgradeKeys>::Read(m.key, j[0], context);
  m.value = j[1].get<float>();
  return true;
}

void Field<std::shared_ptr<game::UpgradeValueModifier>>::Read(
    std::shared_ptr<game::UpgradeValueModifier>& v, const Json& j, const ReadContext& context) {
  v = std::make_shared<game::UpgradeValueModifier>();
  ReadModifier(*v, j, 2, context);
}

void Field<std::shared_ptr<game::AnimalUpgradeModifier>>::Read(
    std::shared_ptr<game::AnimalUpgradeModifier>& v, const Json& j, const ReadContext& context) {
  v = std::make_shared<game::AnimalUpgradeModifier>();
  if (ReadModifier(*v, j, 3, context) && j.size() == 3) Field<int>::Read(v->cost, j[2], context);
}

}  // namespace engine
