#include "game/screens/TutorialController.h"

#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(TutorialController, tutorialTextBox)

}  // namespace game
