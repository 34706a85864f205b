#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(TutorialTextBox)

}  // namespace game
