#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class EndGamePenFullItemUI;

// The pairs in the breeding pen when a match finds no room: one place, or two with a subscription.
class EndGamePenFullUI : public Component {
  COMPONENT(EndGamePenFullUI, Component)
 public:
  void UIResponse_BreedFullBack();

 protected:
  void OnEnable() override;

 private:
  Needed<EndGamePenFullItemUI> singlePenFullUI;
  Needed<SceneObject> morePenFull;  // holds a row for each place
};

}  // namespace game
