#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/Callbacks.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/core/TextureQualityManager.h"
#include "game/run/ActiveWorldState.h"
#include "game/run/Area.h"

namespace game {

NAMED_ENUM(AutoTuneDataType, Int, Float, String, Bool, Unknown)

struct AutoTuneDataTypeValue {  // only the one of the entry's type counts
  int intValue = 0;
  float floatValue = 0;
  std::string stringValue;
  bool boolValue = false;
};
RECORD(AutoTuneDataTypeValue, intValue, floatValue, stringValue, boolValue)

struct AutoTuneKeyValuePair {
  std::string key;
  AutoTuneDataType dataType = AutoTuneDataType::Unknown;
  AutoTuneDataTypeValue dataValue;
};
RECORD(AutoTuneKeyValuePair, key, dataType, dataValue)

// Values that fit the game to the device, and a label of what it is busy with.
class AutoTuneManager : public Singleton<AutoTuneManager> {
  COMPONENT(AutoTuneManager, Singleton<AutoTuneManager>)
 public:
  const AutoTuneKeyValuePair* GetKeyValuePair(const std::string& key) const;  // null if missing
  bool ShadowsEnabled() const;
  bool SaveBattery() const;
  bool LowQualityFence() const;
  game::TextureQuality TextureQuality() const;
  static std::string GetAnimalCountInGenusKey(int genusCount);
  int GetMaxInitialAnimalCount(int genusCount) const;  // of each kind, by how many kinds there are

  // Values from outside take the place of those in the table; "SettingsEvent" tells of it.
  std::map<std::string, Value> GetDefaultsData() const;
  void GotSettings(const std::map<std::string, Value>& settings, int group);
  void UpdateDefaultsDataValue(const std::string& key, const Value& value);

  // ---- the game's heavy phases
  void BeginInitialLoading();
  void EndInitialLoading() { initialLoading.clear(); }
  void BeginAirshipMoving(bool dragging);
  void EndAirshipMoving();
  void BeginWorldLoading(const std::string& eventName, ZooAirshipType airshipType,
                         ActiveWorldState activeWorldState);
  void EndWorldLoading() { worldLoading.clear(); }
  void BeginZooLoading();
  void EndZooLoading() { zooLoading.clear(); }
  void BeginGamePlaying(Area area);
  void EndGamePlaying() { gamePlaying.clear(); }
  bool IsWorldLoaded(const std::string& areaName);  // from now on it is

  std::vector<AutoTuneKeyValuePair> defaults;
  bool isTestGroup = false;
  std::string initialLoading, airshipMoving, worldLoading, zooLoading, gamePlaying;  // labels

 private:
  std::string ZooSize();
  static std::string Settings();
  Routine ForgetAirshipMoving();

  int genusCount = 0;
  std::string animalCountInGenusKey;
  static inline std::vector<std::string> worldLoadList;  // since the program started
};

}  // namespace game
