#pragma once
#include "engine/scene/SceneObject.h"
#include "game/core/Singleton.h"

namespace game {

class KaltoTraderView;

// The trader's screen. With badges, that sell animals too, only the animal of the day is there.
class TraderManagerUI : public Singleton<TraderManagerUI> {
  COMPONENT(TraderManagerUI, Singleton<TraderManagerUI>)
 public:
  void Show();
  void Hide();
  void Close();  // if the player is there

 private:
  Ref<SceneObject> screenRoot;
  Ref<KaltoTraderView> TraderPanel;
};

}  // namespace game
