#pragma once
#include <functional>
#include <string>

#include "game/Game.h"

namespace game {

// What the save layer asks of the platform, which sets the calls once it has a cloud; until then
// the game keeps its local copy only. Texts are named; the save is "GameData.dat".
struct CloudStore {
  // Takes the answer and tells whether it changed the save, which then has to be written and the
  // scene to be loaded anew.
  using Loaded = std::function<bool(bool success, const std::string& text)>;

  std::function<void(const std::string& name, const std::string& text)> save;
  std::function<void(const std::string& name, Loaded loaded)> load;
  std::function<void(const std::string& name, Loaded loaded)> loadCache;
};

// Saves the player's progress, here and in the cloud.
class CloudSaveWrapper {
 public:
  static constexpr const char* c_saveGameFileName = "GameData.dat";
  CloudStore Store;

  void Save();        // after every change that the player must not lose
  void SaveToDisk();  // leaves the cloud alone

  // While one lives, saves wait for its end: all that belongs together is written in one.
  class Together {
   public:
    explicit Together(CloudSaveWrapper& storage) : storage_(storage) { ++storage_.together_; }
    ~Together();
    Together(const Together&) = delete;
    Together& operator=(const Together&) = delete;

   private:
    CloudSaveWrapper& storage_;
  };

  void Load();       // asks for the cloud copy; the answer comes later
  void LoadCache();  // merges the copy that came last time
  // Keeps a copy that has come, for the next start to merge; from now on saves go to the cloud.
  // While the player is still asked about it, neither may happen: call it after the answer.
  void SaveCache(const std::string& data);
  static std::string CachedCopy();
  static void ForgetCopies();  // this phone has lost its save: whatever comes is news again
  void Clear();                // empties the copy in the cloud

  bool isLoading() const { return loading_; }
  // Nothing goes to the next account's cloud before its own copy has come.
  void LeaveAccount() { loading_ = loadCloudSuccess_ = false; }

  // The save from before accounts: whether one waits, and taking it over into this account's.
  bool IsNeedMergeOldData() const;
  bool LoadCloudDefaultData(bool markMerged, bool clearAfter);

 private:
  bool OnSavedGameOpenedForCloud(bool success, const std::string& text);
  bool OnSavedGameOpenedForLoad(bool success, const std::string& text);

  bool saving_ = false, loading_ = false, loadCloudSuccess_ = false;
  int together_ = 0;
};

struct CloudProvider {
  CloudSaveWrapper Storage;
};

// Cloud::Provider().Storage.Save()
class Cloud {
 public:
  static CloudProvider& Provider();
};

}  // namespace game
