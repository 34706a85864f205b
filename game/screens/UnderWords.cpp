#include "game/screens/UnderWords.h"

#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(UnderWords)

bool UnderWords::IsAside() const { return TutorialTextBox::IsShown(); }

}  // namespace game
