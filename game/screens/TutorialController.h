#pragma once
#include "engine/core/Names.h"
#include "game/core/Singleton.h"

namespace game {

class TutorialTextBox;

NAMED_ENUM(eTutorialState, Inactive, Active, CharacterSelect, Savannah)

// Leads new players through their first runs.
class TutorialController : public Singleton<TutorialController> {
  COMPONENT(TutorialController, Singleton<TutorialController>)
 public:
  // The ridden animal stands still: the new player is to look at something.
  bool stopAnimal() const {
    return (activeState == eTutorialState::Savannah && currentTutorialStage > 10) ||
           (activeState == eTutorialState::Active && currentTutorialStage >= 10);
  }

  int currentTutorialStage = 0;
  eTutorialState activeState = eTutorialState::Inactive;
  Ref<TutorialTextBox> tutorialTextBox;
};

}  // namespace game
