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

  void LoadFromCache(const std::string& name, SaveCallback call);  // the copy of last time
  // Hands the copy over; then the splash may load the game.
  void ProcessCloudData(bool success, const std::string& data);

 protected:
  void OnCreate() override;

 private:
  SaveCallback mCallBack;
};

}  // namespace game
