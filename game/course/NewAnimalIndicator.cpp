#include "game/course/NewAnimalIndicator.h"

#include "engine/core/Log.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/missions/Mission.h"

namespace game {

FIELDS(NewAnimalIndicator, offset, fadeStart, offscreenPosition, animRoot, canvasGroup, textObject,
       exclamationMark, arrow)

std::shared_ptr<Mission> NewAnimalIndicator::genusCaptureMission,
    NewAnimalIndicator::breedCaptureMission;

void NewAnimalIndicator::SetTargetAnimal(Animal*, bool) {
  NotBuilt("NewAnimalIndicator::SetTargetAnimal");
}
void NewAnimalIndicator::Show() { animRoot->SetActive(true); }
void NewAnimalIndicator::Hide() { animRoot->SetActive(false); }
void NewAnimalIndicator::Reset() {}
void NewAnimalIndicator::ChangeColour(Color) {}
void NewAnimalIndicator::OnCreate() {}
void NewAnimalIndicator::OnLateUpdate() {}
void NewAnimalIndicator::ReadTexts() {}
void NewAnimalIndicator::Place() {}

}  // namespace game
