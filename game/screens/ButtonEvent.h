#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Lets a button post a message: "click": "ButtonEvent.OnEventButtonClick('SHOP_REFRESH')".
class ButtonEvent : public Component {
  COMPONENT(ButtonEvent, Component)
 public:
  void OnEventButtonClick(const std::string& eventKey);
};

}  // namespace game
