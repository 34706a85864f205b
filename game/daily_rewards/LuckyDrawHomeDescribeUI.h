#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// What the last prize does, in the zoo.
class LuckyDrawHomeDescribeUI : public Component {
  COMPONENT(LuckyDrawHomeDescribeUI, Component)
 public:
  void SetIconAndDescription(SpriteRef sprite, const std::string& desc);
};

}  // namespace game
