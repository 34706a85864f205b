#pragma once
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/core/GamePrefabsLoader.h"

namespace game {

// The HUD for rooms that bring panels of their own.
class Hud {
 public:
  static Transform* Root();
  static void HideZoo(bool hidden);  // the zoo's bars and buttons
  static void PutAwayNews();         // of a new stop: a page may open while they still stand there
  // The same while it lives: for a show that may end early, with the ship on which it plays.
  struct ZooHidden {
    ZooHidden() { HideZoo(true); }
    ~ZooHidden() { HideZoo(false); }
    ZooHidden(const ZooHidden&) = delete;
    ZooHidden& operator=(const ZooHidden&) = delete;
  };

  // The panel, made from its template below Kalto/Prefabs/UI when it is first asked for. Null, and
  // said in the log, when there is none.
  template <class T>
  static T* Panel(Ref<T>& panel, const std::string& name, Transform* parent = Root()) {
    if (!panel && parent)
      if (SceneObject* made = GamePrefabsLoader::LoadUiPrefabs(name, parent))
        panel = made->Get<T>();
    return panel.get();
  }
};

}  // namespace game
