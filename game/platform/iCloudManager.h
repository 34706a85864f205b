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

  // Where progress lies in the player's cloud already, he is asked whether he wants it. Until he
  // does, nothing of this game goes there: it would take the other's place.
  static bool IsJoined();
  static void AskAnew();                     // a player who has refused logs in by the settings
  void EnterAccount(const std::string& id);  // another's progress is asked about anew
  // The next one has a cloud of its own. A question about this one's that still waits goes with it.
  void LeaveAccount();

  // ---- for the phone's question
  void FirstLoadCloudCallback(const std::string& resultData);

 protected:
  void OnCreate() override;

 private:
  void CheckIsFirstLoadCloudData(const std::string& data);
  Routine AskInZoo();
  static void Join();
  void LeaveAlone();  // the cloud, for this run of the program

  SaveCallback mCallBack;
  std::string cloudDataForGP;  // waits for the player's answer
  Routine asking_;
};

}  // namespace game
