#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Slider;
class Text;
}  // namespace engine

namespace game {

// How many lassos the player has, on the progress page.
class LassoProgressUI : public Component {
  COMPONENT(LassoProgressUI, Component)
 public:
  void RefreshView();

 private:
  Needed<Text> globalLassosText;
  Needed<Slider> globalLassosBar;
};

}  // namespace game
