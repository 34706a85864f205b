#pragma once
#include <string>

#include "engine/draw/Texture.h"
#include "game/Game.h"

namespace game {

// A picture that is not drawn before somebody shows it. Data names it like any other sprite.
struct LazySprite {
  std::string path;
  SpriteRef Get() const { return Sprite::Load(path); }  // null if missing
};

}  // namespace game

template <>
struct engine::Field<game::LazySprite> {
  static void Read(game::LazySprite& v, const Json& j, const ReadContext& context) {
    Field<std::string>::Read(v.path, j, context);
  }
};
