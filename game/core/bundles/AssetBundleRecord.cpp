/*
 * Keeps the version of each bundle by path and stores the whole map as one JSON text. The
 * constructor reads it, and recording or forgetting a bundle writes it back.
 */
#include "game/core/bundles/AssetBundleRecord.h"

#include <nlohmann/json.hpp>

#include "engine/app/SettingsStore.h"
#include "engine/core/Numbers.h"

namespace game {

void AssetBundleRecord::Initialization() {
  versions_.clear();
  const Json record = ParseJson(SettingsStore::GetString(recordKey));
  // A record that is no object leaves the map empty, so no bundle counts as cached.
  if (!record.is_object()) return;
  for (const auto& [path, value] : record.items())
    versions_[path] = Parse<int>(TextOf(value)).value_or(0);
}

bool AssetBundleRecord::IsVersionCached(const std::string& bundlePath, int version) const {
  const auto known = versions_.find(bundlePath);
  // Versions must be equal: a recorded 3 answers neither for 2 nor for 4.
  return known != versions_.end() && known->second == version;
}

void AssetBundleRecord::RecordVersionCache(const std::string& bundlePath, int version) {
  versions_[bundlePath] = version;
  SaveRecord();
}

void AssetBundleRecord::Forget(const std::string& bundlePath) {
  if (versions_.erase(bundlePath) > 0) SaveRecord();
}

void AssetBundleRecord::SaveRecord() const {
  SettingsStore::SetString(recordKey, Json(versions_).dump());
  SettingsStore::Save();
}

}  // namespace game
