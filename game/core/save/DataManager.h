#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/core/save/GameData.h"

namespace game {

// What the save document is told of: a value that is kept under a key.
class IPersistent {
 public:
  virtual ~IPersistent() = default;
  virtual void Flush() = 0;           // into the document, stamped now
  virtual void Load(bool merge) = 0;  // from the document; merging moves it forward only
  virtual void Reset() = 0;           // to its default, there and here
  // Whether it belongs to the document in memory; if not, it joins when it is next used.
  bool attached = false;
};

// Holds the save document of the current account and keeps it in the settings store, as Base64.
class DataManager {
 public:
  static constexpr const char* DevStringKey = "QuenmardelDevString";

  // Reads the local copy; once, until DeleteData. Everything below does it when it is due.
  static void InitDataManager();
  static GameData& Document();
  static std::map<std::string, std::shared_ptr<IPersistent>>& CloudPrefs();

  // Collects all values and writes the local copy. The text written last is what goes to the cloud.
  static void SaveToDisk();
  static const std::string& GetSerializeBase64Str();
  static std::string SerializeLocalData();

  // Before the player takes over a copy: every save stamps all values anew, so without this a phone
  // that has been played on for a minute would keep its default look and open the lessons again.
  static void YieldDefaults();
  // Both take JSON text, throw GameData::Unreadable, and give the keys that changed.
  static std::vector<std::string> MergeLocalDataWith(const std::string& json);
  static std::vector<std::string> ReplaceLocalDataWith(const std::string& json);
  static std::vector<std::string> ResetAllData();
  static bool DeleteCloudPref(const std::string& key);

  // Forgets the document, without saving, for a change of the account.
  static void DeleteData();

  // The JSON text of a stored copy, which is Base64, or plain JSON from old builds. Throws
  // GameData::Unreadable.
  static std::string Decode(const std::string& stored);
  static bool IsJson(const std::string& text);
};

}  // namespace game
