#include "game/run/UpgradeContainer.h"

#include "game/run/UpgradeManager.h"

namespace game {

UpgradeValue& UpgradeContainer::GetUpgrade(UpgradeKeys key) {
  Entry& entry = upgrades_[static_cast<size_t>(key)];
  if (!entry.made) {
    entry.value = UpgradeManager::Instance()->GetDefaultValue(key);
    entry.made = true;
  }
  return entry.value;
}

void UpgradeContainer::ApplyModifier(const ModifierRef& modifier) {
  if (modifier) GetUpgrade(modifier->key).Apply(modifier);
}

void UpgradeContainer::RemoveModifier(const ModifierRef& modifier) {
  if (modifier) upgrades_[static_cast<size_t>(modifier->key)].value.Remove(modifier);
}

void UpgradeContainer::Clear() {
  // Holders of a reference read the start value from now on.
  for (auto& [value, made] : upgrades_) value = {value.Operation(), value.DefaultValue()};
}

}  // namespace game
