#pragma once
#include <functional>
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Carries the save and the photos between this phone and the player's cloud.
class iCloudManager : public Singleton<iCloudManager> {
  COMPONENT(iCloudManager, Singleton<iCloudManager>)
 public:
  // Takes a copy of the save and tells whether it changed the game's own.
  using SaveCallback = std::function<bool(bool success, const std::string& msg)>;

  void LoadFromCloud(const std::string& name, SaveCallback call);  // the answer comes later
  void LoadDataCallback(int resultCode, const std::string& name, const std::string& data);
  void LoadFromCache(const std::string& name, SaveCallback call);  // the copy of last time
  // Hands the copy over; then the splash may load the game.
  void ProcessCloudData(bool success, const std::string& data);

  // ---- for the phone's question
  void FirstLoadCloudCallback(const std::string& resultData);

 protected:
  void OnCreate() override;

 private:
  void CheckIsFirstLoadCloudData(const std::string& data);
  Routine AskInZoo();

  SaveCallback mCallBack;
  std::string cloudDataForGP;  // waits for the player's answer
};

}  // namespace game
