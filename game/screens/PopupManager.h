#pragma once
#include <vector>

#include "engine/core/Names.h"
#include "game/core/Singleton.h"

namespace game {

NAMED_ENUM(PopupType, Login, Push)

// A question at the game's start, and whether the player has answered it.
struct Popup {
  PopupType type = PopupType::Login;
  bool finish = false;
};
RECORD(Popup, type, finish)

// Asks the player, once at the start, for the account and for reminders, one after another.
class PopupManager : public Singleton<PopupManager> {
  COMPONENT(PopupManager, Singleton<PopupManager>)
 public:
  void StartPopup(bool tutorialComplete);
  void PopupContinue();  // the present question is answered

 protected:
  void OnCreate() override;

 private:
  Routine AskAll(bool tutorialComplete);
  void Ask(bool tutorialComplete);
  static Routine FetchLostOrders();

  std::vector<Popup> popupList;
  Popup* mPopup = nullptr;  // the one that waits for its answer
};

}  // namespace game
