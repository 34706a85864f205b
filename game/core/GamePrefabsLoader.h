#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Makes the managers and the panels that are no part of the game scene from their templates. Each
// call gives null, and says so in the log, when there is no such template.
class GamePrefabsLoader {
 public:
  // Under an object "KALTO", in the order in which they need each other.
  static void LoadAllManagerPrefabs(Transform* parent);
  // Reads the n-th template that they and the title need, so that both come sooner. False after the
  // last.
  static bool LoadAhead(size_t n);
  static SceneObject* LoadManagerPrefabs(const std::string& prefabsName, Transform* parent);

  static SceneObject* LoadUiPrefabs(const std::string& name, Transform* parent,
                                    bool worldPositionStays = false);
  // A negative index leaves it the last, which is drawn in front of its siblings.
  static SceneObject* LoadUiPrefabsWithSiblingIndex(const std::string& name, Transform* parent,
                                                    int siblingIndex);
  static SceneObject* LoadUiPrefabsOrder(const std::string& name, Transform* parent,
                                         int siblingIndex) {
    return LoadUiPrefabsWithSiblingIndex(name, parent, siblingIndex);
  }
  static SceneObject* LoadGameResPrefabs(const std::string& name, Transform* parent);
};

}  // namespace game
