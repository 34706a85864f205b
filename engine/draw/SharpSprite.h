#pragma once
#include "engine/draw/Texture.h"

namespace engine {

// An icon that was drawn for a button would be a blur on a card: there its recipe is drawn anew,
// larger. This is the sprite to show where a pixel of that one covers so many of the screen's.
SpriteRef SharpSprite(const SpriteRef& sprite, float pixels);
// Whether the larger one is there; it may come some frames later.
bool IsSharp(const Sprite& sprite);

}  // namespace engine
