#include "game/core/bundles/AssetBundleRecord.h"

#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/app/SettingsStore.h"

namespace game {

void AssetBundleRecord::Initialization() {
  versions_.clear();
  const Json record = ParseJson(SettingsStore::GetString(recordKey));
  if (!record.is_object()) return;
  for (const auto& [path, value] : record.items()) {
    const std::string text = TextOf(value);
    int version = 0;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), version);
    versions_[path] = read.ptr == text.data() + text.size() ? version : 0;
  }
}

bool AssetBundleRecord::IsVersionCached(const std::string& bundlePath, int version) const {
  const auto known = versions_.find(bundlePath);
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
