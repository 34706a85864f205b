#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;
struct AntiAddictionDataBase;

// A notice of the anti-addiction service. A player whose time is over can only leave the game.
class AntiAddictionUI : public Component {
  COMPONENT(AntiAddictionUI, Component)
 public:
  void RefreshView(const AntiAddictionDataBase& record);
  void BackGameClick();
  void QuitGameClick();
  void OnBackKey();

 private:
  Needed<GoodsPicture> Sign;  // of time, unless money is meant
  Needed<Text> ContentText;
  Needed<SceneObject> QuitButton, BackButton;
};

}  // namespace game
