#pragma once
#include <string>

#include "game/core/Singleton.h"

namespace game {

// What a run of the program remembers of the player's login. It outlives the scenes, for a login
// loads the game's scene anew.
class LoginState : public KaltoSingleton<LoginState> {
  COMPONENT(LoginState, KaltoSingleton<LoginState>)
 public:
  bool onceAutoLogin = false;       // the login by itself has been tried
  bool LoginSuccessed = false;      // a login has opened the start menu
  std::string userId;               // the account in use
  bool isSubmit = false;            // the services have yet to be told of it
  bool mIsCloudDataLoaded = false;  // the cloud was asked for the save
};

}  // namespace game
