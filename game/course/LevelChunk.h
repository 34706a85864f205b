#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A stretch of the course made by hand: walls, and the places where things will stand.
class LevelChunk : public Component {
  COMPONENT(LevelChunk, Component)
 public:
  // The ends of both walls. Their x are whole metres, an even number apart.
  Needed<Transform> startLeft, startRight, endLeft, endRight;
  bool startLeftUp = true, startRightUp = true, endLeftUp = true, endRightUp = true;
  bool dontFlip = false;                 // never mirrored
  Ref<SceneObject> chunkCombinedPrefab;  // goes with the world

  int GetLength() const;
  // Places what belongs on the spawn points. The list is used again by the next call.
  const std::vector<Ref<SceneObject>>& BuildAllChildren();
};

}  // namespace game
