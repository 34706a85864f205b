#include "game/core/save/KaltoPrefs.h"

#include "engine/app/SettingsStore.h"

namespace game {
namespace {
std::string& User() {
  static std::string id;
  return id;
}
}  // namespace

void KaltoPrefs::SetUserId(const std::string& userId) {
  if (!userId.empty()) User() = userId;
}
void KaltoPrefs::Restart() { User().clear(); }
const std::string& KaltoPrefs::UserId() { return User(); }
std::string KaltoPrefs::GetKey(const std::string& key) { return key + User(); }

int KaltoPrefs::GetInt(const std::string& key, int defaultValue) {
  return SettingsStore::GetInt(GetKey(key), defaultValue);
}
float KaltoPrefs::GetFloat(const std::string& key, float defaultValue) {
  return SettingsStore::GetFloat(GetKey(key), defaultValue);
}
std::string KaltoPrefs::GetString(const std::string& key, const std::string& defaultValue) {
  return SettingsStore::GetString(GetKey(key), defaultValue);
}
void KaltoPrefs::SetInt(const std::string& key, int value) {
  SettingsStore::SetInt(GetKey(key), value);
}
void KaltoPrefs::SetFloat(const std::string& key, float value) {
  SettingsStore::SetFloat(GetKey(key), value);
}
void KaltoPrefs::SetString(const std::string& key, const std::string& value) {
  SettingsStore::SetString(GetKey(key), value);
}
bool KaltoPrefs::HasKey(const std::string& key) { return SettingsStore::Has(GetKey(key)); }
void KaltoPrefs::DeleteKey(const std::string& key) { SettingsStore::Delete(GetKey(key)); }
void KaltoPrefs::DeleteAll() { SettingsStore::DeleteAll(); }
bool KaltoPrefs::Save() { return SettingsStore::Save(); }

}  // namespace game
