#pragma once
#include "game/core/Singleton.h"

namespace game {

// The trader's screen.
class TraderManagerUI : public Singleton<TraderManagerUI> {
  COMPONENT(TraderManagerUI, Singleton<TraderManagerUI>)
 public:
  void Show();
  void Hide();
};

}  // namespace game
