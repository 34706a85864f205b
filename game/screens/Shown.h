#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// For parts of a screen that not every edition has.
inline void Show(const Ref<SceneObject>& part, bool shown) {
  if (part) part->SetActive(shown);
}
inline bool IsShown(const Ref<SceneObject>& part) { return part && part->activeSelf(); }

}  // namespace game
