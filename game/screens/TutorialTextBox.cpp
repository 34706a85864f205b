#include "game/screens/TutorialTextBox.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TutorialTextBox)

void TutorialTextBox::ShowTextBox(const std::string&, bool) {
  NotBuilt("TutorialTextBox::ShowTextBox");
}
void TutorialTextBox::HideTextBox(const std::string&, const std::string&) {
  NotBuilt("TutorialTextBox::HideTextBox");
}

}  // namespace game
