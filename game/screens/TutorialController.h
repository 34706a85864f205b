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
  eTutorialState activeState = eTutorialState::Inactive;
  Ref<TutorialTextBox> tutorialTextBox;
};

}  // namespace game
