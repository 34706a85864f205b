#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A page behind one of the tabs of an event's window.
class SpecialEventPage : public Component {
  COMPONENT(SpecialEventPage, Component)
 public:
  virtual void RefreshView() {}              // the window opens
  void ShowTabItem(const std::string& tab);  // of its own tabs
};

}  // namespace game
