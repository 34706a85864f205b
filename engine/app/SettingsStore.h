#pragma once
#include <functional>
#include <string>

namespace engine {

// The device's small store of keys and values. Written whole and atomically by Save; a kill at any
// moment leaves the old or the new file. A file that cannot be read is kept aside, and said so.
class SettingsStore {
 public:
  // Gives what is wrong in one sentence, or nothing. An empty name: in memory only.
  static std::string Open(const std::string& file);
  static int GetInt(const std::string& key, int otherwise = 0);
  static float GetFloat(const std::string& key, float otherwise = 0);
  static std::string GetString(const std::string& key, const std::string& otherwise = "");
  static void SetInt(const std::string& key, int value);
  static void SetFloat(const std::string& key, float value);
  static void SetString(const std::string& key, const std::string& value);
  static bool Has(const std::string& key);
  static void Delete(const std::string& key);
  static void DeleteAll();
  // False, and an error in the log, when it cannot be written. Later frames try it again.
  static bool Save();
  // The same, and waits until the disk has it: for what was paid for. A lost battery takes the last
  // moments of a Save.
  static bool SaveForGood();
  // While one lives, saves wait for its end. The program holds one in each frame: if it is killed,
  // all that a frame has changed is there, or nothing of it.
  class Together {
   public:
    Together();
    ~Together();
    Together(const Together&) = delete;
    Together& operator=(const Together&) = delete;
  };
  // At once, or behind the save that waits: for what others may know only once it is saved here.
  static void AfterSave(std::function<void()> next);
  // `tell` runs when saves begin to fail, at once if they do already, and again only after one went
  // well: the player should know, and make room.
  static void OnCannotSave(std::function<void()> tell);
};

}  // namespace engine
