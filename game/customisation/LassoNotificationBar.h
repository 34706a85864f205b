#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class LassoData;

// After a run: a video for more tries with the lasso, or a look at the others.
class LassoNotificationBar : public Component {
  COMPONENT(LassoNotificationBar, Component)
 public:
  void Show() { object()->SetActive(true); }
  void Hide() { object()->SetActive(false); }
  void RefreshView(const LassoData& lasso);
  void VideoOnlick();
  void GoLassoOnlick();

 private:
  Needed<SceneObject> videoBUtton, GoLassoButton;
  Needed<Text> descText;
};

}  // namespace game
