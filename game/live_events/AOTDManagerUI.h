#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

class GoodsPicture;

// The animal of the day on the trader's screen: a shadow until it is tamed.
class AOTDManagerUI : public Singleton<AOTDManagerUI> {
  COMPONENT(AOTDManagerUI, Singleton<AOTDManagerUI>)
 public:
  void Show();
  void Hide();
  void UIResponse_TransitionToAOTDWorld();  // a run where it lives

 private:
  void ShowButton(const Ref<SceneObject>& button);
  Routine TransitionToAOTDWorld();

  Ref<SceneObject> panel;
  Ref<GoodsPicture> picture;
  Ref<Text> animalTitle, newOfferTimer, cantGetYetText;
  Ref<SceneObject> breedingIndicatorVisual;  // it is won by a baby now
  Ref<SceneObject> interactionBtnGoGet, interactionBtnCantGetYet, interactionBtnGoGetBreed,
      interactionBtnBreedingInProgress, interactionBtnAlreadyGot;
};

}  // namespace game
