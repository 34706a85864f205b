#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class EndGameBreedAnimialRefresh;

// The offer to breed the match of a run.
class EndGameBreedUI : public Component {
  COMPONENT(EndGameBreedUI, Component)
 public:
  void ShowEndGameBreedingUI();
  void UIResponse_BreedBegin();
  void UIResponse_BreedDiscard();
  void UIResponse_BreedFull();

 private:
  Needed<Text> matchTitleText, waitText;
  Needed<SceneObject> buttonBreedBegin, buttonBreedFull, buttonBreedDiscard;
  Needed<EndGameBreedAnimialRefresh> endGameBreedAnimialRefresh;
};

}  // namespace game
