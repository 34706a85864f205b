#include "game/core/save/DataStatus.h"

#include "engine/app/SettingsStore.h"
#include "engine/core/Log.h"
#include "game/core/save/DataManager.h"

namespace game {
namespace {
constexpr const char* kKey = "Kalto_DataStatus";
}

void DataStatus::InitDataType() {
  Log::Info("status = {}", ToString(GetDataType()));
  if (GetDataType() != DataStatusType::undefined) return;
  const bool empty = SettingsStore::GetString(DataManager::DevStringKey).empty();
  UpdateDataType(empty ? DataStatusType::newer : DataStatusType::older);
}

DataStatusType DataStatus::GetDataType() {
  const int stored = SettingsStore::GetInt(kKey);
  return stored >= 1 && stored <= 3 ? static_cast<DataStatusType>(stored)
                                    : DataStatusType::undefined;
}

void DataStatus::UpdateDataType(DataStatusType type) {
  SettingsStore::SetInt(kKey, static_cast<int>(type));
  SettingsStore::Save();
}

}  // namespace game
