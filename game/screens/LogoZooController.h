#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The game's 3D title in the player's language, over the zoo.
class LogoZooController : public Component {
  COMPONENT(LogoZooController, Component)
 public:
  static std::string TitleLanguage();  // as the titles' templates end

 protected:
  void OnCreate() override;
  void OnStart() override;
};

}  // namespace game
