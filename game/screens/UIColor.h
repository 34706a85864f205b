#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Gives the image or text on its object a colour of the palette.
class UIColor : public Component {
  COMPONENT(UIColor, Component)
 public:
  void SetColor();
  void SetColor(const std::string& name);

  std::string colorName;

 protected:
  void OnCreate() override { SetColor(); }
};

}  // namespace game
