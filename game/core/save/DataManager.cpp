#include "game/core/save/DataManager.h"

#include "engine/app/SettingsStore.h"
#include "engine/core/Base64.h"
#include "engine/core/Log.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/CloudCurrency.h"
#include "game/core/save/DataStatus.h"
#include "game/core/save/KaltoPrefs.h"

namespace game {
namespace {

struct State {
  GameData document;
  bool initialized = false;
  std::string entry;  // where the document came from, and goes to
  std::string written;
};
State& S() {
  static State state;
  return state;
}

// Keeps a text that cannot be read: a later build may still find something in it.
void PutAside(const std::string& entry, const std::string& text) {
  std::string key = entry + "_Unreadable";
  for (const char* next : {"2", "3"}) {
    const std::string there = SettingsStore::GetString(key);
    if (there.empty() || there == text) break;
    key = entry + "_Unreadable" + next;
  }
  SettingsStore::SetString(key, text);
  Log::Warning("The unreadable save is kept as {}", key);
}

GameData ReadLocalCopy(const std::string& entry) {
  const std::string stored = SettingsStore::GetString(entry);
  GameData document;
  try {
    document = GameData(DataManager::Decode(stored));
    if (document.Lost.empty()) return document;
    for (const std::string& key : document.Lost)
      Log::Warning("The save's value of {} is unreadable", key);
  } catch (const GameData::Unreadable& error) {
    Log::Warning("Unable to deserialize local data! Resetting it.");
    document = GameData::Rescue(stored);
    if (document.GetAllKeys().empty()) document = GameData::Rescue(Base64Rescue(stored));
    Log::Warning("The save is unreadable: {}; {} of its values are whole", error.what(),
                 document.GetAllKeys().size());
  }
  PutAside(entry, stored);
  CloudSaveWrapper::ForgetCopies();
  document.SyncableCurrencies.Remove(kWrites);
  document.IsDirty = true;
  // The copy from the cloud belongs to the device's owner, not to one of several accounts.
  if (KaltoPrefs::UserId().empty()) {
    try {
      document.MergeWith(GameData(DataManager::Decode(CloudSaveWrapper::CachedCopy())));
    } catch (const GameData::Unreadable& error) {
      Log::Warning("The cached cloud copy is unreadable: {}", error.what());
    }
  }
  return document;
}

void Write() {
  State& s = S();
  ++s.document.SyncableCurrencies[kWrites][PersistantCurrency::DeviceID()].Additions;
  s.written = Base64Encode(s.document.Serialize());
  SettingsStore::SetString(s.entry, s.written);
  SettingsStore::Save();
}

void RefreshCloudValues(bool merge) {
  for (const auto& [key, value] : DataManager::CloudPrefs())
    if (value->attached) value->Load(merge);
}

}  // namespace

void DataManager::InitDataManager() {
  State& s = S();
  if (s.initialized) return;
  s.initialized = true;
  DataStatus::InitDataType();
  s.entry = KaltoPrefs::GetKey(DevStringKey);
  s.document = ReadLocalCopy(s.entry);
}

GameData& DataManager::Document() {
  InitDataManager();
  return S().document;
}

std::map<std::string, std::shared_ptr<IPersistent>>& DataManager::CloudPrefs() {
  static std::map<std::string, std::shared_ptr<IPersistent>> values;
  return values;
}

void DataManager::SaveToDisk() {
  GameData& document = Document();
  for (const auto& [key, value] : CloudPrefs())
    if (value->attached) value->Flush();
  if (document.IsDirty) Write();
}

const std::string& DataManager::GetSerializeBase64Str() { return S().written; }
std::string DataManager::SerializeLocalData() { return Document().Serialize(); }

std::vector<std::string> DataManager::MergeLocalDataWith(const std::string& json) {
  auto changed = Document().MergeWith(GameData(json));
  if (!changed.empty()) RefreshCloudValues(true);
  return changed;
}

void DataManager::YieldDefaults() {
  SaveToDisk();
  for (auto& [key, item] : Document().SyncableItems)
    if (item.PersistenceType == PersistenceType::Latest && item.ValueString == item.DefaultValue)
      item.Timestamp = GameData::kNeverSaved;
}

std::vector<std::string> DataManager::ReplaceLocalDataWith(const std::string& json) {
  Document() = GameData(json);
  Document().IsDirty = true;
  RefreshCloudValues(false);
  return Document().GetAllKeys();
}

std::vector<std::string> DataManager::ResetAllData() {
  GameData& document = Document();
  for (auto& [key, item] : document.SyncableItems) {
    item.ValueString = item.DefaultValue;
    item.Timestamp = GameData::StampNow();
  }
  for (auto& [id, currency] : document.SyncableCurrencies) currency.Clear();
  for (const auto& [key, value] : CloudPrefs())
    if (value->attached) value->Reset();
  Write();
  document.IsDirty = false;
  return document.GetAllKeys();
}

bool DataManager::DeleteCloudPref(const std::string& key) {
  if (const auto value = CloudPrefs().find(key); value != CloudPrefs().end())
    value->second->attached = false;
  return Document().SyncableItems.Remove(key) || Document().SyncableCurrencies.Remove(key);
}

void DataManager::DeleteData() {
  S() = {};
  for (const auto& [key, value] : CloudPrefs()) value->attached = false;
}

bool DataManager::IsJson(const std::string& text) {
  const size_t first = text.find_first_not_of(" \t\r\n");
  return first != std::string::npos && (text[first] == '{' || text[first] == '[');
}

std::string DataManager::Decode(const std::string& stored) {
  if (stored.empty() || IsJson(stored)) return stored;
  std::string json = Base64Decode(stored);
  if (json.empty()) throw GameData::Unreadable("not in Base64");
  return json;
}

}  // namespace game
