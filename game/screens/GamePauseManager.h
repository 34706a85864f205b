#pragma once
#include "game/core/Singleton.h"

namespace game {

// Pauses the run when the player leaves the program, or when another screen asks for it.
class GamePauseManager : public Singleton<GamePauseManager> {
  COMPONENT(GamePauseManager, Singleton<GamePauseManager>)
 public:
  void ShowGamePause();  // for GAME_PUASE; not again until GAME_RESUME
  void HideGamePause() { mIsShowPause = false; }
  void SetFirstInTech(bool isIntech) { mIsInTech = isIntech; }  // true: nobody may pause

 protected:
  void OnCreate() override;
  void OnFocus(bool focused) override;

 private:
  bool mIsShowPause = false, mIsInTech = false;
};

}  // namespace game
