#include "game/screens/UnderWords.h"

#include "game/screens/TutorialController.h"
#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(UnderWords)

bool UnderWords::IsAside() const {
  const auto lessons = TutorialController::Instance();
  return lessons && lessons->tutorialTextBox &&
         lessons->tutorialTextBox->object()->activeInHierarchy();
}

}  // namespace game
