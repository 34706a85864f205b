#pragma once
#include "game/core/Singleton.h"

namespace game {

// The animal of the day, beside the trader.
class AOTDManagerUI : public Singleton<AOTDManagerUI> {
  COMPONENT(AOTDManagerUI, Singleton<AOTDManagerUI>)
 public:
  void Show();
  void Hide();
};

}  // namespace game
